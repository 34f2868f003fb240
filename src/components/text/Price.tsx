import { tabularNums, size as sizes } from '@/core/theme/design';
import { toMoney, type Amount } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { LightText } from '@/platform/drawing';
import { AppText, type AppTextProps } from './AppText';

export interface PriceProps extends Omit<AppTextProps, 'children'> {
  amount: Amount;
  /** Stands small behind the amount: "/天". */
  unit?: string;
  sign?: string;
}

/** An amount of money as lists show it: the whole yuan catch the eye, sign and decimals stand back. */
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
  const [whole, decimals] = toMoney(amount).split('.');
  const large = typeof size === 'number' ? size : sizes[size];
  const small = { fontSize: Math.max(9, Math.round(large * 0.68)) };
  return (
    <AppText {...others} size={large} tone={tone} bold={bold} numberOfLines={1} style={[tabularNums, style]}>
      <LightText style={small}>{sign}</LightText>
      {whole}
      <LightText style={small}>
        .{decimals}
        {unit}
      </LightText>
    </AppText>
  );
}
