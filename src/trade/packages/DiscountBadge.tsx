import { AppText } from '@/components/text/AppText';
import { corner, tabularNums } from '@/core/theme/design';
import { accMul, isPositive, toMoney, type Amount } from '@/core/helpers/money';

/** "+5.00%" in green above the reference price, "-12.30%" in red below it. `discount` is a fraction. */
export function DiscountBadge({ discount }: { discount: Amount }) {
  const colour = isPositive(discount) ? '#359B13' : '#E6432D';
  return (
    <AppText
      size={11}
      colour={colour}
      numberOfLines={1}
      style={[
        tabularNums,
        { paddingHorizontal: 4, lineHeight: 16, borderWidth: 0.5, borderColor: colour, borderRadius: corner.s },
      ]}
    >
      {`${isPositive(discount) ? '+' : ''}${toMoney(accMul(discount, 100))}%`}
    </AppText>
  );
}
