import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { PriceInput } from './PriceInput';
import type { TextFieldProps } from './TextField';

interface AmountFieldProps extends TextFieldProps {
  /** Stands above the field. */
  title: string;
  /** A link that fills in the whole amount. */
  all?: { title: string; onPress: () => void };
}

/** A card with one amount of money, in large figures. */
export function AmountField({ title, all, ...field }: AmountFieldProps) {
  const colours = useColours();
  return (
    <View
      style={{
        padding: space.l,
        paddingBottom: space.s,
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <AppText>{title}</AppText>
      <PriceInput
        kind="plain"
        label={title}
        {...field}
        size={field.value ? 'hero' : 'text'}
        style={{ height: 56 }}
        inputStyle={field.value ? { fontWeight: '600' } : undefined}
      >
        {all && (
          <Touchable isInput onPress={all.onPress} style={{ paddingLeft: space.s, paddingVertical: space.m }}>
            <AppText tone="theme">{all.title}</AppText>
          </Touchable>
        )}
      </PriceInput>
    </View>
  );
}
