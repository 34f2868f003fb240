import { useState } from 'react';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { serverClock } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { MonthPicker } from './DatePickers';

interface MonthFilterProps {
  /** "2026-07" */
  month: string;
  onChange: (month: string) => void;
  /** The title of the picker. */
  title?: string;
}

/** The month whose records a list shows: this one, or one that has passed. */
export function MonthFilter({ month, onChange, title }: MonthFilterProps) {
  const colours = useColours();
  const t = useTexts();
  const [openedAt, setOpenedAt] = useState(0);
  const [year = '', number = ''] = month.split('-');

  return (
    <>
      <Touchable
        onPress={() => setOpenedAt(serverClock())}
        style={{ minHeight: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText bold>{t('wallet_filter_date_format', { year, month: number })}</AppText>
        <ChevronDown size={16} color={colours.SubTitleColor} />
      </Touchable>
      <MonthPicker
        visible={openedAt > 0}
        title={title}
        dateTime={`${month}-01`}
        maxLimiteTime={openedAt}
        clickBack={() => setOpenedAt(0)}
        clickSure={(chosen) => {
          setOpenedAt(0);
          onChange(chosen);
        }}
      />
    </>
  );
}
