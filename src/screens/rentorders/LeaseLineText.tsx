import { AppText, type AppTextProps } from '@/components/text/AppText';
import { formatDate, inOneLine } from '@/core/helpers/time';
import { formatTimeWithDay } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import { roundGap } from '@/trade/orders/stateLine';
import type { LeaseLine } from './viewLease';

interface LeaseLineTextProps extends Omit<AppTextProps, 'children'> {
  line: LeaseLine;
  /** What is left of its countdown; the caller counts. */
  left: number;
}

/** What a lease is waiting for, with the time or the amount in the colour of prices. */
export function LeaseLineText({ line, left, ...others }: LeaseLineTextProps) {
  const t = useTexts();
  const { text = '', date, countdown, tail } = line;
  const [before, behind = tail] = date === undefined ? [text] : roundGap(text);
  const time = countdown !== undefined && left > 0 ? formatTimeWithDay(left, t) : '';
  const day = date ? formatDate(date * 1000, t('pre_rent_back_time_format')) : '';
  const figure = inOneLine(line.figure || time || day);
  return (
    <AppText bold {...others}>
      {before.trim()}
      {!!figure && (
        <AppText size={others.size} tone="price" bold style={tabularNums}>
          {` ${figure}${behind && !/^[，。,.]/.test(behind) ? ' ' : ''}`}
        </AppText>
      )}
      {behind?.trim()}
    </AppText>
  );
}
