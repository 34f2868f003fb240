import { View } from 'react-native';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { TextField, type TextFieldProps } from './TextField';

interface StepperProps extends Omit<TextFieldProps, 'value' | 'onChange' | 'onChangeText'> {
  label: string;
  least: number;
  most: number;
  /** `undefined` while the field is empty. */
  value: number | undefined;
  /** Gets a whole number from 1 to `most`, or `undefined`. While somebody types, it may be below `least`. */
  onChange: (count: number | undefined) => void;
}

/** A count to type, between two buttons that change it by one. With `editable={false}` it can only be read. */
export function Stepper({ least, most, value, onChange, editable = true, ...field }: StepperProps) {
  const count = value ?? 0;
  const type = (text: string) => onChange(Math.min(most, Number(checkDecimalInput(text, 0))) || undefined);
  const colours = useColours();
  const t = useTexts();
  const step = (by: 1 | -1) => {
    const Icon = by > 0 ? Plus : Minus;
    const isOff = !editable || (by > 0 ? count >= most : count <= least);
    return (
      <Touchable
        isInput
        label={t(by > 0 ? 'one_more' : 'one_less')}
        disabled={isOff}
        hitSlop={4}
        onPress={() => onChange(Math.min(most, Math.max(least, count + by)))}
        style={{
          width: 36,
          height: 36,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: corner.m,
          opacity: isOff ? 0.4 : 1,
          backgroundColor: colours.TagBackGroundColor,
        }}
      >
        <Icon size={16} color={colours.MainTitleColor} />
      </Touchable>
    );
  };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
      {step(-1)}
      <TextField
        kind="plain"
        align="center"
        keyboardType="number-pad"
        hidesClear
        editable={editable}
        style={{ width: 56, height: 36 }}
        inputStyle={[tabularNums, { fontWeight: '600' }]}
        {...field}
        value={String(value ?? '')}
        onChangeText={type}
      />
      {step(1)}
    </View>
  );
}
