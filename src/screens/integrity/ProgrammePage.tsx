import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { FormPage } from '@/components/forms/FormPage';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { GradientView } from '@/components/layout/GradientView';
import { useTexts } from '@/core/i18n/texts';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';

interface ProgrammePageProps {
  onGoBack?: () => void;
  /** A `BottomBar` with the page's buttons. */
  bottom?: ReactNode;
  children: ReactNode;
}

/** The scroll distance after which the header's background is opaque. */
const FADE = 50;

/** A page of the trust programme. Its header is transparent at the top, and gets a background while scrolling. */
export function ProgrammePage({ onGoBack, bottom, children }: ProgrammePageProps) {
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  const [opacity, setOpacity] = useState(0);
  const shade = isDark ? '0, 0, 0' : '255, 255, 255';
  const top = statusBarHeight + topBarHeight;
  return (
    <View style={{ flex: 1 }}>
      <GradientView
        gradientString={`linear-gradient(to bottom, ${isDark ? '#26365F' : '#C9D8FF'}, ${colours.BackGroundColor})`}
        style={{ position: 'absolute', top: 0, left: 0, right: 0, height: 280 }}
      />
      <FormPage
        bottom={bottom}
        contentContainerStyle={{ paddingTop: top + space.m }}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setOpacity(Math.min(1, Math.max(0, nativeEvent.contentOffset.y / FADE)))}
      >
        {children}
      </FormPage>
      <View style={{ position: 'absolute', top: 0, left: 0, right: 0 }}>
        <CommonNavigationHeader
          title={t('title_inyehrity')}
          titleColor={colours.MainTitleColor}
          backgroundColor={`rgba(${shade}, ${opacity})`}
          onGoBack={onGoBack}
        />
      </View>
    </View>
  );
}
