import { useLayoutEffect, type ReactNode } from 'react';
import { useNavigation } from '@react-navigation/native';
import type ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { useColours } from '@/core/theme/colours';
import { Touchable } from '@/components/buttons/Touchable';

interface Header {
  title?: string;
  /** In place of the arrow that closes the screen. */
  left?: ReactNode;
  right?: ReactNode;
}

/** What the header of this screen shows, where its route can't know it. What isn't given stays as the route says. */
export function useHeader({ title, left, right }: Header): void {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    navigation.setOptions({
      ...(title !== undefined && { title }),
      ...(left !== undefined && { headerLeft: () => left }),
      ...(right !== undefined && { headerRight: () => right }),
    });
  }, [navigation, title, left, right]);
}

/** A sign in a header. */
export function HeaderButton({
  label,
  icon: Icon,
  onPress,
}: {
  label: string;
  icon: typeof ArrowLeft;
  onPress: () => void;
}) {
  const colours = useColours();
  return (
    <Touchable
      label={label}
      hitSlop={0}
      onPress={onPress}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <Icon size={22} color={colours.MainTitleColor} />
    </Touchable>
  );
}
