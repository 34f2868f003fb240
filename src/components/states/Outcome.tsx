import type { ReactNode } from 'react';
import { View } from 'react-native';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleX from 'lucide-react-native/icons/circle-x';
import { AppText } from '@/components/text/AppText';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

interface OutcomeProps {
  isGood: boolean;
  title: string;
  about?: string;
  children?: ReactNode;
}

/** How something has ended: a mark, a title, and what there is to say about it. */
export function Outcome({ isGood, title, about, children }: OutcomeProps) {
  const colours = useColours();
  const Icon = isGood ? CircleCheck : CircleX;
  return (
    <View style={{ paddingTop: 56, paddingHorizontal: space.xl, gap: space.m, alignItems: 'center' }}>
      <Icon size={64} strokeWidth={1.5} color={isGood ? colours.PublicityColor : CommonE6432D} />
      {!!title && (
        <AppText size="head" bold align="center" accessibilityRole="header">
          {title}
        </AppText>
      )}
      {!!about && (
        <AppText tone="sub" align="center" style={{ lineHeight: 21 }}>
          {about}
        </AppText>
      )}
      {children}
    </View>
  );
}
