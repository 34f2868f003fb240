import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, size, space } from '@/core/theme/design';

export type Side = 0 | 1;
export type Pair = readonly [lower: string, upper: string];

interface NumberInputProps {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
  /** What a screen reader says; the placeholder, when it says enough. */
  label?: string;
  /** Whole numbers only. */
  isWhole?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  maxLength?: number;
  height?: number;
}

/** A field of wear begins as "0.": a digit typed into that is a decimal, wherever the cursor stood, and who types the "0." once more means it once. */
function typedBehindPoint(before: string, typed: string): string {
  if (before === '0.' && /^(\d0|0\d)\.$/.test(typed)) return `0.${typed.replace('0', '').replace('.', '')}`;
  return before === '0.0' && typed === '0.0.' ? '0.' : typed;
}

/** A field for a number. What it takes is up to its owner. */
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
  const colours = useColours();
  const [isFocused, setFocused] = useState(false);
  return (
    <TextInput
      value={value}
      onChangeText={(typed) => onChange(placeholder === '0.' ? typedBehindPoint(value, typed) : typed)}
      placeholder={placeholder}
      placeholderTextColor={colours.LightGrayTitleColor}
      aria-label={label}
      keyboardType={isWhole ? 'number-pad' : 'decimal-pad'}
      maxLength={maxLength}
      onFocus={() => {
        setFocused(true);
        onFocus?.();
      }}
      onBlur={() => {
        setFocused(false);
        onBlur?.();
      }}
      style={[
        tabularNums,
        {
          flex: 1,
          minWidth: 0,
          height,
          paddingVertical: 0,
          paddingHorizontal: space.s,
          fontSize: height < 36 ? size.small : size.text,
          textAlign: 'center',
          color: colours.MainTitleColor,
          outlineWidth: 0,
        },
        {
          borderRadius: corner.s,
          borderWidth: 1,
          borderColor: isFocused ? colours.ThemeColor : colours.TagBackGroundColor,
          backgroundColor: colours.TagBackGroundColor,
        },
      ]}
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
