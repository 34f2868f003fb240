import { View } from 'react-native';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { TextField, type TextFieldProps } from './TextField';

interface StepperProps extends TextFieldProps {
  label: string;
  least: number;
  most: number;
  /** Gets a whole number up to `most`. While it is typed, it may be empty or below `least`. */
  onChangeText: (count: string) => void;
}

/** A count to type, between two buttons that change it by one. With `editable={false}` it can only be read. */
export function Stepper({ least, most, onChangeText, editable = true, ...field }: StepperProps) {
  const count = Number(field.value);
  const type = (text: string) => {
    const typed = checkDecimalInput(text, 0).replace(/^0+/, '');
    onChangeText(Number(typed) > most ? String(most) : typed);
  };
  const colours = useColours();
  const t = useTexts();
  const step = (by: 1 | -1) => {
    const Icon = by > 0 ? Plus : Minus;
    const isOff = !editable || (by > 0 ? count >= most : count <= least);
    return (
      <Touchable
        kind="plain"
        isInput
        label={t(by > 0 ? 'one_more' : 'one_less')}
        disabled={isOff}
        hitSlop={4}
        onPress={() => onChangeText(String(Math.min(most, Math.max(least, count + by))))}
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
        onChangeText={type}
      />
      {step(1)}
    </View>
  );
}
