// eslint-disable-next-line no-restricted-imports -- It lies over a picture, and a selected row counts as entered itself.
import { StyleSheet, TextInput, View } from 'react-native';
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { Touchable } from '@/components/buttons/Touchable';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { fontLimit, tabularNums } from '@/core/theme/design';

interface CountStepperProps {
  count: number;
  max: number;
  /** Called with 0 while the field is empty. */
  onChange: (count: number) => void;
}

/** A stepper over the picture of a merged row, with the number of selected items. */
export function CountStepper({ count, max, onChange }: CountStepperProps) {
  const t = useTexts();
  const type = (text: string) => {
    const digits = text.normalize('NFKC');
    if (!digits) onChange(0);
    else if (/^[1-9]\d*$/.test(digits)) onChange(Math.min(Number(digits), max));
  };
  const step = (by: 1 | -1) => {
    const isPossible = by > 0 ? count < max : count > 1;
    const Icon = by > 0 ? Plus : Minus;
    return (
      <Touchable
        isInput
        label={t(by > 0 ? 'count_more' : 'count_less')}
        disabled={!isPossible}
        hitSlop={{ top: 5, bottom: 5 }}
        onPress={() => onChange(count + by)}
        style={styles.step}
      >
        <Icon size={16} strokeWidth={2.6} color={CommonWhite} opacity={isPossible ? 1 : 0.35} />
      </Touchable>
    );
  };
  return (
    <View style={styles.row}>
      {step(-1)}
      <TextInput
        {...fontLimit}
        value={count ? String(count) : ''}
        onChangeText={type}
        onBlur={() => {
          if (count < 1) onChange(1);
        }}
        keyboardType="decimal-pad"
        autoCorrect={false}
        submitBehavior="submit"
        selectTextOnFocus
        accessibilityLabel={t('count_of_row')}
        style={[styles.field, tabularNums]}
      />
      {step(1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: 'rgba(18, 20, 30, 0.78)',
  },
  step: { width: 32, height: 30, alignItems: 'center', justifyContent: 'center' },
  field: {
    width: 34,
    height: 24,
    paddingVertical: 0,
    paddingHorizontal: 0,
    borderRadius: 4,
    fontSize: 13,
    textAlign: 'center',
    color: CommonWhite,
    backgroundColor: 'rgba(255, 255, 255, 0.16)',
    outlineWidth: 0,
  },
});
