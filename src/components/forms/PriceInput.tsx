import { AppText } from '@/components/text/AppText';
import { checkDecimalInput, checkInputMaxPrice } from '@/core/helpers/typing';
import { RMB } from '@/core/settings';
import { space, tabularNums } from '@/core/theme/design';
import { TextField, type TextFieldProps } from './TextField';

interface PriceInputProps extends TextFieldProps {
  /** More was typed than the highest price, which stands in the field now. */
  onTooHigh?: () => void;
}

/** A field for a price: two decimals and 9999999 at most, typed or pasted. The text may still end in its point: write it with `toMoney`. */
export function PriceInput({ onChangeText, onTooHigh, ...others }: PriceInputProps) {
  const isPlain = others.kind === 'plain';
  return (
    <TextField
      keyboardType="decimal-pad"
      size={others.value ? 'large' : 'text'}
      start={<AppText style={isPlain ? { paddingRight: space.xs } : { paddingLeft: space.m }}>{RMB}</AppText>}
      {...others}
      onChangeText={(typed) => {
        const price = checkDecimalInput(checkInputMaxPrice(typed), 2);
        if (Number(checkDecimalInput(typed, 2)) > Number(price)) onTooHigh?.();
        onChangeText(price);
      }}
      inputStyle={[tabularNums, !isPlain && { paddingLeft: space.xs }, others.inputStyle]}
    />
  );
}
