import { useEffect } from 'react';
import { AppState, BackHandler, View } from 'react-native';
import { DefaultTheme, NavigationContainer, type LinkingOptions } from '@react-navigation/native';
import { hideSplash } from '@/platform/splash';
import { startCrashReports } from '@/platform/crash';
import { LayerHost } from '@/components/Layer';
import { Toasts } from '@/components/Toasts';
import { useColours } from '@/core/colours';
import { useEvent } from '@/core/events';
import { CrashReports } from '@/core/settings';
import { stored, useStored } from '@/core/store';
import { backAction } from '@/shell/backAction';
import { askForConsent } from '@/shell/consent';
import { Overlays } from '@/shell/overlays';
import { navigationRef, Router } from '@/shell/router';
import { XNavigator } from '@/shell/RootStack';
import { usePushHub } from '@/shell/push/usePushHub';
import { enter, loadAccount, refreshServerTime, startRequests } from '@/shell/startUp';
import { useLinks } from '@/shell/useLinks';

/** The browser shows the name of the screen in front, and its back button works. Nothing opens a screen past the router. */
const linking: LinkingOptions<ReactNavigation.RootParamList> = {
  prefixes: [],
  getPathFromState: (state) => {
    let route = state.routes[state.index ?? 0];
    while (route?.state) route = route.state.routes[route.state.index ?? 0];
    return route?.name && route.name !== '/HomeContainer' ? route.name : '/';
  },
  getStateFromPath: () => ({ routes: [{ name: '/Home' }] }),
};

const hasConsent = () => stored.get('AGREEMENTPOLICYEDITINGTIME') === 'true';

/** The app: what runs while it is open, and the layers over its screens. */
export function App() {
  const colours = useColours();
  const user = useStored('USERINFO')?.UserId;
  const isIn = useStored('ISLOGIN') === true;

  useEffect(startRequests, []);
  // Who is signed in decides; a refreshed record or token repeats nothing.
  useEffect(() => void enter(), [user, isIn]);
  usePushHub();
  useLinks();
  useEffect(() => {
    const state = AppState.addEventListener('change', (now) => {
      if (now === 'active') refreshServerTime();
    });
    const back = BackHandler.addEventListener('hardwareBackPress', () => backAction());
    return () => {
      state.remove();
      back.remove();
    };
  }, []);
  useEvent('PenaltyPagePaySuccessBackNoti', () => void loadAccount());
  useEvent('UserFirstAgreeNoti', () => startCrashReports(CrashReports));
  useEvent('pushEvent', ({ param }) => stored.set('UmengPush', param));
  useEvent('11111', () => Router.navigate('/Buy'));

  const onReady = () => {
    hideSplash();
    if (hasConsent()) startCrashReports(CrashReports);
    else askForConsent();
  };

  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <NavigationContainer
        ref={navigationRef}
        linking={linking}
        documentTitle={{ formatter: (options) => (options?.title ? `${options.title} · Tavrolin` : 'Tavrolin') }}
        theme={{ ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colours.BackGroundColor, border: 'transparent' } }}
        onReady={onReady}
        onStateChange={Router.onStateChange}
      >
        <XNavigator />
      </NavigationContainer>
      <Overlays />
      <LayerHost />
      <Toasts />
    </View>
  );
}
