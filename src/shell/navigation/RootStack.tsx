import { Platform, View } from 'react-native';
import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours, useIsDark } from '@/core/theme/colours';
import { size, topBarHeight } from '@/core/theme/design';
import { stored } from '@/core/store';
import { translate, useLanguage, useTexts } from '@/core/i18n/texts';
import { containers, registry } from './registry';
import { Router } from '@/core/navigation/router';
import type { Route } from '@/core/navigation/routes';
import { componentOf, screenLayout } from './screens';
import { BoxNavigator, TabNavigator, TabPlayReplaceNavigator, TokenNavigator } from './tabs';

const Stack = createNativeStackNavigator<Record<string, object | undefined>>();

const tabs: string[] = Object.values(containers).flat();
/** A name that is a tab and a page: the stack has the page. There are hundreds: they are written down once, and get their options when they are open. */
const pages = Object.keys(registry)
  .filter((name) => !tabs.includes(name) || name === '/SteamAccountManager')
  .map((name) => <Stack.Screen key={name} name={name} getComponent={() => componentOf(name)} />);

/** One screen back; two screens remember where their user came from. */
function goBack(name: string): void {
  const askedBy = stored.get('SpecialSkipNameKey');
  if (name === '/AccountSecurity' || name === '/RealNameAuth') stored.remove('SpecialSkipNameKey');
  if (name === '/AccountSecurity' && askedBy && Router.isContainRouterName(askedBy)) Router.backToPage(askedBy);
  else Router.pop();
}

function BackButton({ name, colour }: { name: string; colour: string }) {
  const t = useTexts();
  return (
    <Touchable
      label={t('back')}
      onPress={() => goBack(name)}
      style={{ width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }}
    >
      <ArrowLeft size={22} color={colour} />
    </Touchable>
  );
}

/** The root of the navigation: the containers with tabs, and every other screen above them. */
export function XNavigator() {
  const colours = useColours();
  const isDark = useIsDark();
  const language = useLanguage();
  // As high as the headers that screens draw themselves. Only a browser takes it: phones know theirs.
  const headerHeight = { height: topBarHeight + useSafeAreaInsets().top };

  const optionsOf = (name: string): NativeStackNavigationOptions => {
    const all: NativeStackNavigationOptions = {
      statusBarStyle: isDark ? 'light' : 'dark',
      headerShadowVisible: false,
      headerTitleAlign: 'center',
      headerBackVisible: false,
      contentStyle: { backgroundColor: colours.BackGroundColor },
    };
    const page = (registry as Partial<Record<string, Route>>)[name];
    if (!page) return all;
    const { isOverlay, options } = page;
    const tint = options.headerTintColor ?? colours.MainTitleColor;
    return {
      ...all,
      ...options,
      title: translate(options.title ?? '', language),
      headerStyle: { ...(options.headerStyle ?? { backgroundColor: colours.ItemBackGroundColor }), ...headerHeight },
      headerTitleStyle: {
        fontFamily: Platform.select({ web: 'System' }),
        fontSize: size.title,
        fontWeight: '600',
        color: colours.MainTitleColor,
        ...options.headerTitleStyle,
      },
      headerLeft: () => <BackButton name={name} colour={tint} />,
      ...(isOverlay && { presentation: 'containedTransparentModal', contentStyle: { backgroundColor: 'transparent' } }),
    };
  };

  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <Stack.Navigator
        initialRouteName="/Home"
        screenLayout={screenLayout}
        screenOptions={({ route }) => optionsOf(route.name)}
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
