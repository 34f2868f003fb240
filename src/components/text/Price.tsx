import { tabularNums, size as sizes } from '@/core/theme/design';
import { moneyText, type Amount } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { LightText } from '@/platform/drawing';
import { AppText, type AppTextProps } from './AppText';

export interface PriceProps extends Omit<AppTextProps, 'children'> {
  amount: Amount;
  /** Shows after the amount in small type: "/天". */
  unit?: string;
  sign?: string;
}

/** An amount of money in lists: sign and decimals are smaller. An unknown amount is "--", never 0. */
export function Price({
  amount,
  unit,
  sign = RMB,
  size = 'price',
  tone = 'price',
  bold = true,
  style,
  ...others
}: PriceProps) {
  const [whole, decimals] = moneyText(amount).split('.');
  const large = typeof size === 'number' ? size : sizes[size];
  const small = { fontSize: Math.max(9, Math.round(large * 0.68)) };
  return (
    <AppText {...others} fits size={large} tone={tone} bold={bold} style={[tabularNums, style]}>
      <LightText style={small}>{sign}</LightText>
      {whole}
      <LightText style={small}>
        {decimals && `.${decimals}`}
        {unit}
      </LightText>
    </AppText>
  );
}
