import { useState } from 'react';
import { AppText } from '@/components/text/AppText';
import { checkDecimalInput, checkInputMaxPrice } from '@/core/helpers/typing';
import { RMB } from '@/core/settings';
import { space, tabularNums } from '@/core/theme/design';
import { hasDecimalComma } from '@/platform/device';
import { TextField, type TextFieldProps } from './TextField';

interface PriceInputProps extends TextFieldProps {
  /** Called when more than the highest price was typed, which then replaces it. */
  onTooHigh?: () => void;
}

/** Whether the comma may still be a decimal point ("1,23") or separate thousands ("1,234"). */
const isOpen = (typed: string) => /^[1-9]\d{0,2}[,，]\d{0,3}$/.test(typed);

/**
 * A field for a price: two decimals and 9999999 at most, typed or pasted. A point at the end shows while it is typed, and isn't reported.
 * Where a unit stands behind the price, `start={null}` leaves out the currency sign.
 */
export function PriceInput({ value, onChangeText, onTooHigh, start, ...others }: PriceInputProps) {
  const isPlain = others.kind === 'plain';
  const hasSign = start === undefined;
  /** The text as it was typed, and the price that it stands for. */
  const [typing, setTyping] = useState<{ price: string; text: string }>();
  return (
    <TextField
      keyboardType="decimal-pad"
      size={value ? 'large' : 'text'}
      start={
        hasSign ? (
          <AppText style={isPlain ? { paddingRight: space.xs } : { paddingLeft: space.m }}>{RMB}</AppText>
        ) : (
          start
        )
      }
      {...others}
      value={value && value === typing?.price ? typing.text : value}
      onBlur={(event) => {
        setTyping(undefined);
        others.onBlur?.(event);
      }}
      onChangeText={(keyed) => {
        // A third decimal would make 1234 of "1,23".
        const typed = hasDecimalComma() ? keyed.replace(/,$/, '.') : keyed;
        const price = checkDecimalInput(checkInputMaxPrice(typed), 2);
        if (Number(checkDecimalInput(typed, 2)) > Number(price)) onTooHigh?.();
        const whole = price.replace(/\.$/, '');
        setTyping({ price: whole, text: isOpen(typed) ? typed : price });
        onChangeText(whole);
      }}
      inputStyle={[tabularNums, hasSign && !isPlain && { paddingLeft: space.xs }, others.inputStyle]}
    />
  );
}
