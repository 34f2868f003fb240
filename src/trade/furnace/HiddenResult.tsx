import { StyleSheet } from 'react-native';
import PackageOpen from 'lucide-react-native/icons/package-open';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { gradeOfOutcome } from './grades';

interface HiddenResultProps {
  rarity: number | undefined;
  width: number;
  height: number;
  /** Leave it out if somebody else has to reveal the result first. */
  onPress?: () => void;
}

/** Covers an unrevealed result, in the colours of its grade. */
export function HiddenResult({ rarity, width, height, onPress }: HiddenResultProps) {
  const t = useTexts();
  const { light, dark } = gradeOfOutcome(rarity);
  const text = t(onPress ? 'furnace_hidden_result' : 'result_still_hidden');
  return (
    <Touchable
      label={text}
      onPress={onPress ?? (() => undefined)}
      hitSlop={0}
      pressedOpacity={onPress ? undefined : 1}
      style={[styles.cover, { width, height }, gradient(`radial-gradient(circle at 50% 40%, ${light}, ${dark} 90%)`)]}
    >
      <PackageOpen size={30} strokeWidth={1.5} color={CommonWhite} />
      <AppText size="tiny" colour={CommonWhite} align="center">
        {text}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  cover: { gap: space.xs, borderRadius: corner.s, alignItems: 'center', justifyContent: 'center' },
});
