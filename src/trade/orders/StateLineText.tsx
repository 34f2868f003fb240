import { AppText, type AppTextProps } from '@/components/text/AppText';
import { inOneLine } from '@/core/helpers/time';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import type { StateLine } from './stateLine';

interface StateLineTextProps extends Omit<AppTextProps, 'children'> {
  line: StateLine;
  /** The seconds that are left of the countdown. The caller runs it. */
  left: number;
}

/** The state line of an order or lease, with the time or the amount highlighted. */
export function StateLineText({ line, left, ...others }: StateLineTextProps) {
  const t = useTexts();
  const { stateText, countdownText, stateTip = '' } = line;
  const behind = stateTip.trim();
  const figures = inOneLine(countdownText ?? (left > 0 ? formatTimeWithDay(left, t) : ''));
  return (
    <AppText bold {...others}>
      {stateText.trim()}
      {!!figures && (
        <AppText size={others.size} tone="price" bold style={tabularNums}>
          {` ${figures}${behind && !/^[，。,.]/.test(behind) ? ' ' : ''}`}
        </AppText>
      )}
      {behind}
    </AppText>
  );
}
