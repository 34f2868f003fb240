import type { StyleProp, ViewStyle } from 'react-native';
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import Ban from 'lucide-react-native/icons/ban';
import Bot from 'lucide-react-native/icons/bot';
import HandCoins from 'lucide-react-native/icons/hand-coins';
import IdCard from 'lucide-react-native/icons/id-card';
import Landmark from 'lucide-react-native/icons/landmark';
import PenLine from 'lucide-react-native/icons/pen-line';
import Repeat from 'lucide-react-native/icons/repeat';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Store from 'lucide-react-native/icons/store';
import Truck from 'lucide-react-native/icons/truck';
import Umbrella from 'lucide-react-native/icons/umbrella';
import Wallet from 'lucide-react-native/icons/wallet';
import Zap from 'lucide-react-native/icons/zap';
import { Touchable, type TouchableProps } from '@/components/buttons/Touchable';
import { CommonWhite } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';

const marks = {
  compensation: { icon: BadgeCheck, colour: '#E8963A', text: 'mark_compensation' },
  sublet: { icon: Repeat, colour: '#3B9F52', text: 'mark_sublet' },
  subsidy: { icon: HandCoins, colour: '#EB4B4B', text: 'mark_subsidy' },
  renamed: { icon: PenLine, colour: '#5474F4', text: 'mark_renamed' },
  protected: { icon: ShieldCheck, colour: '#2F8FA8', text: 'mark_protected' },
  record: { icon: IdCard, colour: '#7A6BD8', text: 'mark_record' },
  fast: { icon: Zap, colour: '#4A7BF0', text: 'mark_fast' },
  automatic: { icon: Bot, colour: '#1F9BC9', text: 'mark_automatic' },
  bond: { icon: Landmark, colour: '#C98A2B', text: 'mark_bond' },
  safeBuy: { icon: Umbrella, colour: '#2FA37A', text: 'mind_buy' },
  onShop: { icon: Store, colour: '#5B78F0', text: 'mark_on_shop' },
  sold: { icon: Truck, colour: '#C98A2B', text: 'mark_sold' },
  notForSale: { icon: Ban, colour: '#686D80', text: 'mark_not_for_sale' },
  pendingFunds: { icon: Wallet, colour: '#D0648C', text: 'mark_pending_funds' },
} as const;

export type MarkKind = keyof typeof marks;

interface MarkProps {
  kind: MarkKind;
  size?: number;
  onPress?: TouchableProps['onPress'];
  style?: StyleProp<ViewStyle>;
}

/** A small sign that says something about an item, on its picture or beside its name. */
export function Mark({ kind, size = 15, onPress, style }: MarkProps) {
  const t = useTexts();
  const { icon: Icon, colour, text } = marks[kind];
  return (
    <Touchable
      label={t(text)}
      accessibilityRole={onPress ? 'button' : 'image'}
      disabled={!onPress}
      onPress={onPress}
      // Narrow, since other marks stand beside it.
      hitSlop={{ top: 12, bottom: 12, left: 3, right: 3 }}
      style={[
        {
          width: size,
          height: size,
          borderRadius: 4,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colour,
        },
        style,
      ]}
    >
      <Icon size={Math.round(size * 0.72)} color={CommonWhite} strokeWidth={2.4} />
    </Touchable>
  );
}
