import { useState } from 'react';
import { AppText } from '@/components/text/AppText';
import { checkDecimalInput, checkInputMaxPrice } from '@/core/helpers/typing';
import { RMB } from '@/core/settings';
import { space, tabularNums } from '@/core/theme/design';
import { TextField, type TextFieldProps } from './TextField';

interface PriceInputProps extends TextFieldProps {
  /** More was typed than the highest price, which stands in the field now. */
  onTooHigh?: () => void;
}

/**
 * A field for a price: two decimals and 9999999 at most, typed or pasted. A point at the end shows while it is typed, and isn't reported.
 * Where a unit stands behind the price, `start={null}` leaves out the currency sign.
 */
export function PriceInput({ value, onChangeText, onTooHigh, start, ...others }: PriceInputProps) {
  const isPlain = others.kind === 'plain';
  const hasSign = start === undefined;
  /** The price that the point was typed after. */
  const [pointed, setPointed] = useState<string>();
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
      value={value && value === pointed ? `${value}.` : value}
      onBlur={(event) => {
        setPointed(undefined);
        others.onBlur?.(event);
      }}
      onChangeText={(typed) => {
        const price = checkDecimalInput(checkInputMaxPrice(typed), 2);
        if (Number(checkDecimalInput(typed, 2)) > Number(price)) onTooHigh?.();
        const whole = price.replace(/\.$/, '');
        setPointed(whole === price ? undefined : whole);
        onChangeText(whole);
      }}
      inputStyle={[tabularNums, hasSign && !isPlain && { paddingLeft: space.xs }, others.inputStyle]}
    />
  );
}
