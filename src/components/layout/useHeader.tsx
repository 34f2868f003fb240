import { use, useLayoutEffect, type ReactNode } from 'react';
import { useNavigation } from '@react-navigation/native';
import type ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { ScreenColours, useColours } from '@/core/theme/colours';
import { useLayersAbove } from '@/components/overlays/Layer';
import { Touchable } from '@/components/buttons/Touchable';

interface Header {
  title?: string;
  /** Replaces the back arrow. */
  left?: ReactNode;
  right?: ReactNode;
  /** The colour of the status bar's texts. */
  statusBarStyle?: 'light' | 'dark';
}

/** Sets the parts of this screen's header that depend on its state. The others stay as the route defines them. */
export function useHeader({ title, left, right, statusBarStyle: ownStyle }: Header): void {
  const navigation = useNavigation();
  const colours = use(ScreenColours);
  const { darkens } = useLayersAbove();
  const statusBarStyle = ownStyle && darkens ? 'light' : ownStyle;
  useLayoutEffect(() => {
    navigation.setOptions({
      ...(title !== undefined && { title }),
      ...(left !== undefined && { headerLeft: () => <ScreenColours value={colours}>{left}</ScreenColours> }),
      ...(right !== undefined && { headerRight: () => <ScreenColours value={colours}>{right}</ScreenColours> }),
      ...(statusBarStyle && { statusBarStyle }),
    });
  }, [navigation, title, left, right, statusBarStyle, colours]);
}

/** An icon button for headers. */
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
