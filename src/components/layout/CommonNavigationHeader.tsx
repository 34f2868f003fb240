import type { ReactNode } from 'react';
import { View, type TextStyle } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { CommonWhite } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { AppText } from '@/components/text/AppText';

interface CommonNavigationHeaderProps {
  title?: string;
  backgroundColor?: string;
  titleColor?: string;
  titleFontSize?: number;
  titleFontWeight?: TextStyle['fontWeight'];
  /** The back arrow's colour; by default the title's. */
  tintColor?: string;
  /** By default the back arrow closes the page. */
  onGoBack?: () => void;
  /** Called by a tap on the title; lists scroll to the top. */
  onTitle?: () => void;
  rightButton?: ReactNode;
}

/** The room beside the title. */
const SIDE = 54;

/** A header that a screen renders itself, including the status bar's area: for screens with a picture or a dark background at the top. */
export function CommonNavigationHeader({
  title,
  backgroundColor,
  titleColor = CommonWhite,
  titleFontSize,
  titleFontWeight,
  tintColor = titleColor,
  onGoBack = () => Router.pop(),
  onTitle,
  rightButton,
}: CommonNavigationHeaderProps) {
  const t = useTexts();
  const { statusBarHeight } = useScreen();
  return (
    <View
      style={{
        height: statusBarHeight + topBarHeight,
        paddingTop: statusBarHeight,
        flexDirection: 'row',
        alignItems: 'center',
        backgroundColor,
        zIndex: 999,
      }}
    >
      <View style={{ width: SIDE, alignItems: 'flex-start', paddingLeft: 2 }}>
        <ClickImageView icon={ArrowLeft} label={t('back')} tintColor={tintColor} onPress={() => onGoBack()} />
      </View>
      <AppText
        onPress={onTitle}
        size={titleFontSize ?? 'title'}
        bold
        colour={titleColor}
        align="center"
        numberOfLines={1}
        accessibilityRole="header"
        style={[{ flex: 1, userSelect: 'none' }, titleFontWeight && { fontWeight: titleFontWeight }]}
      >
        {title}
      </AppText>
      <View style={{ width: SIDE }} />
      {/* As wide as its content: Android ignores taps outside of a parent's bounds. */}
      <View
        style={{
          position: 'absolute',
          top: statusBarHeight,
          right: 2,
          height: topBarHeight,
          justifyContent: 'center',
        }}
      >
        {rightButton}
      </View>
    </View>
  );
}
