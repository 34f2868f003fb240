import { AppText, type AppTextProps } from '@/components/text/AppText';
import { inOneLine } from '@/core/helpers/time';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import type { StateLine } from './stateLine';

interface StateLineTextProps extends Omit<AppTextProps, 'children'> {
  line: StateLine;
  /** What is left of its countdown; the caller counts. */
  left: number;
}

/** What an order or a lease is waiting for, with the time or the amount in the colour of prices. */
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
