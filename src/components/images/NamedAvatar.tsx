import type { StyleProp, ViewStyle } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { Box } from '@/platform/drawing';
import { Avatar } from './Avatar';

interface NamedAvatarProps {
  address: string | null | undefined;
  name: string | null | undefined;
  style?: StyleProp<ViewStyle>;
}

/** A small picture of a user with their name behind it, which gives way to what else is on the line. */
export const NamedAvatar = ({ address, name, style }: NamedAvatarProps) => (
  <Box style={[{ flexShrink: 1, gap: 5, flexDirection: 'row', alignItems: 'center' }, style]}>
    <Avatar address={address} size={16} />
    <AppText size="small" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
      {name}
    </AppText>
  </Box>
);
