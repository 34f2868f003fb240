import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';

/** A text button in a header. */
export const HeaderLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touchable hitSlop={0} onPress={onPress} style={{ height: 44, paddingHorizontal: space.m, justifyContent: 'center' }}>
    <AppText tone="theme">{title}</AppText>
  </Touchable>
);
