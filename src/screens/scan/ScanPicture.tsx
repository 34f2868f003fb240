import type Icon from 'lucide-react-native/icons/scan-line';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

interface ScanPictureProps {
  icon: typeof Icon;
  text: string;
  note?: string;
  colour?: string;
  children?: ReactNode;
}

/** The result of a scan: a picture, a sentence and buttons. */
export function ScanPicture({ icon: Picture, text, note, colour, children }: ScanPictureProps) {
  const colours = useColours();
  return (
    <View style={{ alignItems: 'center', gap: space.s, paddingHorizontal: space.l, alignSelf: 'stretch' }}>
      <View
        style={{
          width: 120,
          height: 120,
          borderRadius: 60,
          marginBottom: space.m,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.SubBackGroundColor,
        }}
      >
        <Picture size={56} strokeWidth={1.4} color={colour ?? colours.ThemeColor} />
      </View>
      <AppText size="large" bold align="center" accessibilityRole="header">
        {text}
      </AppText>
      {!!note && (
        <AppText tone="light" align="center">
          {note}
        </AppText>
      )}
      {children}
    </View>
  );
}
