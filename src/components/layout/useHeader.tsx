import { use, useLayoutEffect, type ReactNode } from 'react';
import { useNavigation } from '@react-navigation/native';
import type ArrowLeft from 'lucide-react-native/icons/arrow-left';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ScreenColours, useColours } from '@/core/theme/colours';
import { useLayersAbove } from '@/components/overlays/Layer';
import { Touchable } from '@/components/buttons/Touchable';

interface Header {
  title?: string;
  /** Replaces the back arrow. */
  left?: ReactNode;
  /** `undefined` removes what was there. */
  right?: ReactNode;
  /** The colour of the status bar's texts. */
  statusBarStyle?: 'light' | 'dark';
}

/** Sets the parts of this screen's header that depend on its state. The others stay as the route defines them. */
export function useHeader(header: Header): void {
  const { title, left, right, statusBarStyle: ownStyle } = header;
  const hasRight = 'right' in header;
  const navigation = useNavigation();
  const colours = use(ScreenColours);
  const { darkens } = useLayersAbove();
  const statusBarStyle = ownStyle && darkens ? 'light' : ownStyle;
  useLayoutEffect(() => {
    navigation.setOptions({
      ...(title !== undefined && { title }),
      ...(left !== undefined && { headerLeft: () => <ScreenColours value={colours}>{left}</ScreenColours> }),
      ...(hasRight && { headerRight: () => <ScreenColours value={colours}>{right}</ScreenColours> }),
      ...(statusBarStyle && { statusBarStyle }),
    });
  }, [navigation, title, left, hasRight, right, statusBarStyle, colours]);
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

/** Opens the article that explains the screen. */
export function HelpButton({ article }: { article: number }) {
  const t = useTexts();
  const label = t('setting_help_document');
  return (
    <HeaderButton
      label={label}
      icon={CircleQuestionMark}
      onPress={() => Router.push('/HelpByTypeDetails', { title: label, contentNo: article })}
    />
  );
}
