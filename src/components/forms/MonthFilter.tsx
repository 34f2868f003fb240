import { useState } from 'react';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { getCurDateWithOutDay } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { TimePickerDialogNew } from './DatePickers';

interface MonthFilterProps {
  /** "2026-07" */
  month: string;
  onChange: (month: string) => void;
  /** The picker's. */
  title?: string;
}

/** The month whose records a list shows. Later months are refused. */
export function MonthFilter({ month, onChange, title }: MonthFilterProps) {
  const colours = useColours();
  const t = useTexts();
  const [isOpen, setOpen] = useState(false);
  // The picker opens at the last choice, also at a refused one.
  const [picked, setPicked] = useState(month);
  const [year = '', number = ''] = month.split('-');

  const choose = (chosen: string) => {
    setOpen(false);
    setPicked(chosen);
    if (chosen > getCurDateWithOutDay(Date.now())) ToastUtil.showText(t('wallet_select_time_range_error'));
    else onChange(chosen);
  };
  return (
    <>
      <Touchable
        kind="plain"
        onPress={() => setOpen(true)}
        style={{ minHeight: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText bold>{t('wallet_filter_date_format', { year, month: number })}</AppText>
        <ChevronDown size={16} color={colours.SubTitleColor} />
      </Touchable>
      <TimePickerDialogNew
        visible={isOpen}
        title={title}
        dateTime={`${picked}-01`}
        clickBack={() => setOpen(false)}
        clickSure={choose}
      />
    </>
  );
}
