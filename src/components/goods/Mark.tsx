import type { StyleProp, ViewStyle } from 'react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import PenLine from 'lucide-react-native/icons/pen-line';
import Repeat from 'lucide-react-native/icons/repeat';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Touchable } from '@/components/Touchable';
import { CommonWhite } from '@/core/colours';
import { useTexts } from '@/core/texts';

const marks = {
  compensation: { icon: BadgeCheck, colour: '#E8963A', text: 'mark_compensation' },
  sublet: { icon: Repeat, colour: '#3B9F52', text: 'mark_sublet' },
  subsidy: { icon: HandCoins, colour: '#EB4B4B', text: 'mark_subsidy' },
  renamed: { icon: PenLine, colour: '#5474F4', text: 'mark_renamed' },
  protected: { icon: ShieldCheck, colour: '#2F8FA8', text: 'mark_protected' },
} as const;

/** A small sign that says something about an item, on its picture or beside its name. */
export function Mark({ kind, size = 15, onPress, style }: { kind: keyof typeof marks; size?: number; onPress?: () => void; style?: StyleProp<ViewStyle> }) {
  const t = useTexts();
  const { icon: Icon, colour, text } = marks[kind];
  return (
    <Touchable
      label={t(text)}
      accessibilityRole={onPress ? 'button' : 'image'}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={12}
      style={[{ width: size, height: size, borderRadius: 4, alignItems: 'center', justifyContent: 'center', backgroundColor: colour }, style]}
    >
      <Icon size={Math.round(size * 0.72)} color={CommonWhite} strokeWidth={2.4} />
    </Touchable>
  );
}
