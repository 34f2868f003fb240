import { Platform, useWindowDimensions, type TextStyle, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** The one scale of distances. */
export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24 } as const;

/** The one scale of corners. */
export const corner = { s: 4, m: 8, l: 12, full: 999 } as const;

/** The one scale of text sizes. Nothing is smaller than 9. */
export const size = { tiny: 10, small: 12, text: 14, large: 16, title: 17, head: 20, price: 22, hero: 26 } as const;

/** Figures of one width, so that prices stand under each other. */
export const tabularNums: TextStyle = { fontVariant: ['tabular-nums'] };

/** The main buttons' colours, from left to right. */
export const mainGradient = ['#5474F4', '#3959DC'] as const;

/** The shadow of menus and cards that float over a screen. */
export const floating: ViewStyle = { boxShadow: '0 4px 20px rgba(0, 0, 0, 0.18)' };

/** Spread into every animation: phones run it on the native side, browsers can't. */
export const nativeDriver = { useNativeDriver: Platform.OS !== 'web' } as const;

/** Spread into every text and text field: with large system fonts they grow by a fifth at most, since rows and buttons have fixed heights. */
export const fontLimit = Platform.OS === 'web' ? {} : ({ maxFontSizeMultiplier: 1.2 } as const);

/** Spread into texts whose own height is fixed: with large system fonts they would lose part of their last line. */
export const fixedFont = Platform.OS === 'web' ? {} : ({ maxFontSizeMultiplier: 1 } as const);

/** The height of a screen's header below the status bar. */
export const topBarHeight = 44;

/** Size and insets of the screen; re-renders when the window changes. */
export function useScreen() {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  /** `isNarrow`: the smallest phones, where a row can't hold all that it holds elsewhere. */
  return { width, height, insets, statusBarHeight: insets.top, isNarrow: width < 360 };
}
