import { useState } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { getCurDate, type Moment } from '@/core/helpers/time';
import { serverClock } from '@/core/helpers/timeTexts';
import { choicesOf, nearestDay, turnTo } from './days';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface PickerProps {
  visible: boolean;
  /** The initial day. Defaults to today. */
  dateTime?: Moment;
  title?: string;
  maxLimiteTime?: Moment;
  clickBack: () => void;
}

interface DatePickerProps extends PickerProps {
  minLimiteTime?: Moment;
  /** Called with the chosen day, "2026-07-31". */
  clickSure: (day: string) => void;
}

interface MonthPickerProps extends PickerProps {
  /** Called with the chosen month, "2026-07". */
  clickSure: (month: string) => void;
}

const FIRST = '1950-01-01';
const LAST = '2099-12-31';

/** A sheet to choose a day. Its parent controls `visible`. */
export function DayPicker({ visible, ...others }: DatePickerProps) {
  return visible && <DateSheet {...others} hasDays />;
}

/** A sheet to choose a month. Its parent controls `visible`. */
export function MonthPicker({ visible, clickSure, ...others }: MonthPickerProps) {
  return visible && <DateSheet {...others} clickSure={(day) => clickSure(day.slice(0, 7))} />;
}

function DateSheet({
  dateTime,
  minLimiteTime,
  maxLimiteTime,
  title,
  hasDays,
  clickSure,
  clickBack,
}: Omit<DatePickerProps, 'visible'> & { hasDays?: boolean }) {
  const t = useTexts();
  const first = getCurDate(minLimiteTime || null) || FIRST;
  const last = getCurDate(maxLimiteTime || null) || LAST;
  const [day, setDay] = useState(() => getCurDate(dateTime || serverClock()));
  const chosen = nearestDay(day, first, last);
  const choices = choicesOf(chosen, first, last);
  const parts = chosen.split('-');
  const labels = [t('picker_year'), t('picker_month'), t('picker_day')];
  return (
    <WheelSheet title={title || t('wallet_select_date')} onSure={() => clickSure(chosen)} onClose={clickBack}>
      {choices.slice(0, hasDays ? 3 : 2).map((values, part) => (
        <Wheel
          key={part}
          label={labels[part]!}
          values={values}
          index={values.indexOf(parts[part]!)}
          onChange={(index) => setDay((before) => turnTo(before, part, values[index]!, first, last))}
        />
      ))}
    </WheelSheet>
  );
}
