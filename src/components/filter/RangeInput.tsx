import { StyleSheet, View } from 'react-native';
import { TextField } from '@/components/forms/TextField';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';

export type Side = 0 | 1;
export type Pair = readonly [lower: string, upper: string];

interface NumberInputProps {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
  /** For screen readers; the placeholder when left out. */
  label?: string;
  /** Whole numbers only. */
  isWhole?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  maxLength?: number;
  height?: number;
}

/** Wear fields start with "0.". A digit typed into that counts as a decimal, wherever the cursor is, and a second "0." is ignored. */
function typedBehindPoint(before: string, typed: string): string {
  if (before === '0.' && /^(\d0|0\d)\.$/.test(typed)) return `0.${typed.replace('0', '').replace('.', '')}`;
  return before === '0.0' && typed === '0.0.' ? '0.' : typed;
}

/** A number field. Its parent decides what it accepts. */
export function NumberInput({
  value,
  onChange,
  placeholder,
  label = placeholder,
  isWhole,
  onFocus,
  onBlur,
  maxLength,
  height = 36,
}: NumberInputProps) {
  return (
    <TextField
      value={value}
      onChangeText={(typed) => onChange(placeholder === '0.' ? typedBehindPoint(value, typed) : typed)}
      placeholder={placeholder}
      label={label}
      keyboardType={isWhole ? 'number-pad' : 'decimal-pad'}
      maxLength={maxLength}
      onFocus={onFocus}
      onBlur={onBlur}
      hidesClear
      size={height < 36 ? 'small' : 'text'}
      align="center"
      style={[styles.number, { height }]}
      inputStyle={[tabularNums, styles.figures]}
    />
  );
}

interface RangeInputProps {
  values: Pair;
  onChange: (side: Side, text: string) => void;
  placeholders: Pair;
  labels?: Pair;
  isWhole?: boolean;
  onFocus?: (side: Side) => void;
  onBlur?: (side: Side) => void;
}

/** A lower and an upper bound. */
export function RangeInput({
  values,
  onChange,
  placeholders,
  labels = placeholders,
  isWhole,
  onFocus,
  onBlur,
}: RangeInputProps) {
  const colours = useColours();
  const field = (side: Side) => (
    <NumberInput
      value={values[side]}
      onChange={(text) => onChange(side, text)}
      placeholder={placeholders[side]}
      label={labels[side]}
      isWhole={isWhole}
      onFocus={() => onFocus?.(side)}
      onBlur={() => onBlur?.(side)}
    />
  );
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s, marginBottom: space.s }}>
      {field(0)}
      <View style={{ width: 8, height: 1, backgroundColor: colours.LightGrayTitleColor }} />
      {field(1)}
    </View>
  );
}

const styles = StyleSheet.create({
  number: { flex: 1, minWidth: 0, borderRadius: corner.s },
  figures: { paddingHorizontal: space.xs },
});
