import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextField } from '@/components/forms/TextField';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';

export type Side = 0 | 1;
export type Pair = readonly [lower: string, upper: string];

/** The value of an untouched wear field. Digits that are typed after it are decimals. */
export const WEAR_PLACEHOLDER = '0.';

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
  height = 36,
}: NumberInputProps) {
  return (
    <TextField
      value={value}
      onChangeText={(typed) => onChange(placeholder === WEAR_PLACEHOLDER ? typedBehindPoint(value, typed) : typed)}
      placeholder={placeholder}
      label={label}
      keyboardType={isWhole ? 'number-pad' : 'decimal-pad'}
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

export interface RangeInputProps {
  values: Pair;
  /** Gets the smaller bound first, whichever field it was typed into. */
  onChange: (values: Pair) => void;
  /** Returns what a field keeps of the typed text. */
  filter: (typed: string, side: Side) => string;
  /** Corrects what was typed. The field shows the result once it has lost focus. */
  settle?: (typed: Pair, side: Side) => Pair;
  onBlur?: () => void;
  placeholders: Pair;
  /** For screen readers, where the placeholders aren't clear enough. */
  labels?: Pair;
  isWhole?: boolean;
}

const isOpen = (bound: string) => bound === '' || bound === WEAR_PLACEHOLDER;
const inOrder = ([from, to]: Pair): Pair =>
  !isOpen(from) && !isOpen(to) && Number(from) > Number(to) ? [to, from] : [from, to];
const asTyped = (typed: Pair) => typed;
/** Drops a point at the end, which only the field shows while digits may follow. */
const whole = (bound: string) => (isOpen(bound) ? bound : bound.replace(/\.$/, ''));

/** Two fields for a lower and an upper bound. They keep their texts while somebody types; `onChange` gets the bounds in order. */
export function RangeInput({
  values,
  onChange,
  filter,
  settle = asTyped,
  onBlur,
  placeholders,
  labels = placeholders,
  isWhole,
}: RangeInputProps) {
  const colours = useColours();
  const [held, hold] = useState({ typed: values, values });
  // The values have changed from outside, by a preset or by "clear".
  if (held.values.join() !== values.join()) hold({ typed: values, values });
  const change = (typed: Pair, side: Side, isLeft = false) => {
    const [from, to] = settle(typed, side);
    const settled = [whole(from), whole(to)] as const;
    const next = inOrder(settled);
    hold({ typed: isLeft ? settled : typed, values: next });
    if (next.join() !== values.join()) onChange(next);
  };
  const type = (side: Side, text: string) => change(side ? [held.typed[0], text] : [text, held.typed[1]], side);
  const field = (side: Side) => (
    <NumberInput
      value={held.typed[side]}
      onChange={(text) => type(side, filter(text, side))}
      placeholder={placeholders[side]}
      label={labels[side]}
      isWhole={isWhole}
      onFocus={() => !held.typed[side] && placeholders[side] === WEAR_PLACEHOLDER && type(side, WEAR_PLACEHOLDER)}
      onBlur={() => {
        change(held.typed, side, true);
        onBlur?.();
      }}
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
