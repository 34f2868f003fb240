import { View, type StyleProp, type ViewStyle } from 'react-native';
import type Bell from 'lucide-react-native/icons/bell';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { Touchable } from './Touchable';
import { AppText } from '@/components/text/AppText';

/** A badge with a count: hidden for 0, "99+" above 99. */
export function CountBadge({ count, style }: { count: number; style?: StyleProp<ViewStyle> }) {
  if (!(count > 0)) return null;
  return (
    <View
      style={[
        {
          minWidth: 16,
          height: 16,
          paddingHorizontal: 4,
          borderRadius: 8,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: '#FF3636',
          pointerEvents: 'none',
        },
        style,
      ]}
    >
      <AppText size="tiny" bold colour={CommonWhite} style={{ lineHeight: 14 }}>
        {count > 99 ? '99+' : count}
      </AppText>
    </View>
  );
}

interface ClickImageViewProps {
  icon: typeof Bell;
  /** What it does, for screen readers. */
  label: string;
  onPress: () => void;
  /** The icon's size. The touch area is at least 40. */
  size?: number;
  tintColor?: string;
  count?: number;
  extraStyle?: StyleProp<ViewStyle>;
}

/** An icon button with an optional count. */
export function ClickImageView({
  icon: Icon,
  label,
  onPress,
  size = 22,
  tintColor,
  count = 0,
  extraStyle,
}: ClickImageViewProps) {
  const colours = useColours();
  const side = Math.max(40, size);
  return (
    <Touchable
      label={count > 0 ? `${label}, ${count}` : label}
      hitSlop={0}
      onPress={onPress}
      style={[{ width: side, height: side, alignItems: 'center', justifyContent: 'center' }, extraStyle]}
    >
      <Icon size={size} color={tintColor ?? colours.MainTitleColor} />
      <CountBadge count={count} style={{ position: 'absolute', left: side / 2 + 1, top: side / 2 - size / 2 - 5 }} />
    </Touchable>
  );
}
