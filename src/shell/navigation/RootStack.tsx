import { useEffect } from 'react';
import { Platform, View } from 'react-native';
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Touchable } from '@/components/buttons/Touchable';
import { GameScope } from '@/core/account/GameScope';
import { CS2 } from '@/core/account/selectedGame';
import { useColours, useIsDark } from '@/core/theme/colours';
import { size, space, topBarHeight } from '@/core/theme/design';
import { useTexts, useTitles } from '@/core/i18n/texts';
import { useEnteredScreens } from '@/core/navigation/leaving';
import { navigationRef, Router } from '@/core/navigation/router';
import { changeNavigationBarColor } from '@/platform/appearance';
import { useLayersAbove } from '@/components/overlays/Layer';
import { containers, pagesOfCS2, registry } from './registry';
import type { Route } from '@/core/navigation/routes';
import { componentOf, screenLayout, type Layout } from './screens';
import { BoxNavigator, TabNavigator, TabPlayReplaceNavigator, TokenNavigator } from './tabs';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

const tabs: string[] = Object.values(containers).flat();
/**
 * If a name is both a tab and a page, the stack contains the page. There are hundreds of screens, so their elements are
 * created once, and their options only when they open.
 */
const pages = Object.keys(registry)
  .filter((name) => !tabs.includes(name) || name === '/SteamAccountManager')
  .map((name) => <Stack.Screen key={name} name={name} getComponent={() => componentOf(name)} />);

function BackButton({ colour }: { colour: string }) {
  const t = useTexts();
  return (
    <Touchable
      label={t('back')}
      onPress={() => Router.goBack()}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <ArrowLeft size={22} color={colour} />
    </Touchable>
  );
}

/** In browsers, a long title is cut off to leave room for the header's buttons. Phones do this by themselves. */
const inBrowser = Platform.select<object>({
  web: {
    headerLeftContainerStyle: { minWidth: 'max-content' },
    headerRightContainerStyle: { minWidth: 'max-content' },
    headerTitleContainerStyle: { flexShrink: 1, marginHorizontal: 0 },
  },
});

interface StackState {
  routes: readonly { key: string; name: string }[];
}

/** Keeps overlays inside the app's own view, below dialogs and toasts. */
const contained: NativeStackNavigationOptions = { presentation: 'containedTransparentModal' };

/** On iOS, a screen above an overlay would open as a sheet over the whole app, unless it is contained, too. */
const isOverOverlay = (key: string, { routes }: StackState): boolean =>
  Platform.OS === 'ios' &&
  routes
    .slice(
      0,
      routes.findIndex((route) => route.key === key),
    )
    .some(({ name }) => Router.isOverlay(name));

/** Sets the colour of the buttons in Android's navigation bar, so that they contrast with the screen in front. */
function useBarButtons(isDark: boolean): void {
  useEffect(() => {
    const follow = () => {
      const page = (registry as Partial<Record<string, Route>>)[Router.getCurrentRouteName() ?? ''];
      changeNavigationBarColor(isDark || page?.options.colours ? '#1E2023' : '#FFFFFF');
    };
    follow();
    return navigationRef.addListener('state', follow);
  }, [isDark]);
}

/** The main tabs follow the selected game. All other pages keep the game with which they were opened. */
const pageLayout = (page: Layout) =>
  page.route.name === '/Home' ? (
    screenLayout(page)
  ) : (
    <GameScope only={pagesOfCS2.has(page.route.name) ? CS2 : undefined}>{screenLayout(page)}</GameScope>
  );

/** The root of the navigation: the containers with tabs, and every other screen above them. */
export function XNavigator() {
  const colours = useColours();
  const isDark = useIsDark();
  const titleOf = useTitles();
  const above = useLayersAbove();
  const entered = useEnteredScreens();
  useBarButtons(isDark);
  // The same height as the headers that screens render themselves. Phones ignore it and use their own.
  const headerHeight = { height: topBarHeight + useSafeAreaInsets().top };

  const optionsOf = (name: string): NativeStackNavigationOptions => {
    const all: NativeStackNavigationOptions = {
      statusBarStyle: isDark ? 'light' : 'dark',
      // By default, iOS 26 also goes back while the user drags a slider or signs.
      fullScreenGestureEnabled: false,
      headerShadowVisible: false,
      headerTitleAlign: 'center',
      ...inBrowser,
      headerBackVisible: false,
      // Otherwise, iOS puts a glass effect behind custom buttons.
      headerLeftBackgroundVisible: false,
      headerRightBackgroundVisible: false,
      contentStyle: { backgroundColor: colours.BackGroundColor },
    };
    const page = (registry as Partial<Record<string, Route>>)[name];
    if (!page) return all;
    const { isOverlay, options } = page;
    const own = options.colours ?? colours;
    const tint = options.headerTintColor ?? own.MainTitleColor;
    return {
      ...all,
      ...(options.colours && { statusBarStyle: 'light', contentStyle: { backgroundColor: own.BackGroundColor } }),
      ...options,
      title: titleOf(options.title),
      headerStyle: { ...(options.headerStyle ?? { backgroundColor: own.ItemBackGroundColor }), ...headerHeight },
      headerTitleStyle: {
        fontFamily: Platform.select({ web: 'System' }),
        fontSize: size.title,
        fontWeight: '600',
        color: own.MainTitleColor,
        // Keeps a long title away from the back button, and prevents a double click from selecting it. Phones do this
        // by themselves.
        ...Platform.select({ web: { paddingHorizontal: space.m, userSelect: 'none' } }),
        ...options.headerTitleStyle,
      },
      headerLeft: () => <BackButton colour={tint} />,
      ...(isOverlay && { ...contained, contentStyle: { backgroundColor: 'transparent' } }),
    };
  };

  return (
    <View
      importantForAccessibility={above.hides ? 'no-hide-descendants' : 'auto'}
      style={{ flex: 1, backgroundColor: colours.BackGroundColor }}
    >
      <Stack.Navigator
        initialRouteName="/Home"
        screenLayout={pageLayout}
        screenOptions={({ route, navigation }) => ({
          ...optionsOf(route.name),
          ...(isOverOverlay(route.key, navigation.getState()) && contained),
          ...(above.darkens && { statusBarStyle: 'light' }),
          // An accidental swipe from the edge would discard the user's input.
          ...(entered.includes(route.key) && { gestureEnabled: false }),
        })}
      >
        <Stack.Screen name="/Home" component={TabNavigator} options={{ headerShown: false, gestureEnabled: false }} />
        <Stack.Screen name="/PlayReplace" component={TabPlayReplaceNavigator} options={{ headerShown: false }} />
        <Stack.Screen
          name="/BoxContainer"
          component={BoxNavigator}
          options={{ headerShown: false, statusBarStyle: 'light' }}
        />
        <Stack.Screen name="/TokenContainner" component={TokenNavigator} options={{ headerShown: false }} />
        {pages}
      </Stack.Navigator>
    </View>
  );
}
