import { useEffect, useState, type ComponentType } from 'react';
import { BackHandler, View } from 'react-native';
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { hideSplash } from '@/platform/splash';
import { startCrashReports } from '@/platform/crash';
import { LayerHost } from '@/components/overlays/Layer';
import { Toasts } from '@/components/overlays/Toasts';
import { pause } from '@/core/helpers/pause';
import { useColours } from '@/core/theme/colours';
import { useEvent } from '@/core/events';
import { CrashReports } from '@/core/settings';
import { hasConsent } from '@/core/login/session';
import { stored } from '@/core/store';
import { backAction } from '@/shell/navigation/backAction';
import { askForConsent } from '@/screens/login/consent';
import { firstRows } from '@/shell/start/firstRows';
import { reloadFront } from '@/core/net/reload';
import { leaveFor } from '@/core/navigation/leaving';
import { Router, useAppNavigation } from '@/core/navigation/router';
import { XNavigator } from '@/shell/navigation/RootStack';

/** How long the background work waits for home's first queries at most, in milliseconds, since one of them may hang. */
const FIRST_ROWS = 1500;
/** Longer than the first rows take to render, in milliseconds. */
const FIRST_RENDER = 300;
const RETRY_AFTER = 5000;

async function loadBackground(): Promise<ComponentType> {
  // Users who have tapped a notification wait for its page, not for home.
  if (!stored.get('UmengPush')) {
    await Promise.race([firstRows, pause(FIRST_ROWS)]);
    await pause(FIRST_RENDER);
  }
  for (;;) {
    const files = await Promise.all([import('@/shell/start/Background'), import('@/shell/screenTexts')]).catch(
      () => undefined,
    );
    if (files) return files[0].default;
    await pause(RETRY_AFTER);
  }
}

/** The screens, and the overlays above them. */
export function App() {
  const colours = useColours();
  const navigation = useAppNavigation();
  const [Background, setBackground] = useState<ComponentType>();

  useEffect(() => {
    void loadBackground().then((loaded) => setBackground(() => loaded));
    const back = BackHandler.addEventListener('hardwareBackPress', () => backAction());
    return () => back.remove();
  }, []);
  useEvent('UserFirstAgreeNoti', () => startCrashReports(CrashReports));
  useEvent('pushEvent', ({ param }) => stored.set('UmengPush', param));
  useEvent('11111', () => leaveFor('/Buy', () => Router.navigate('/Buy')));

  const onReady = () => {
    // With a new root, all previous screens have closed.
    Router.onStateChange();
    hideSplash();
    if (hasConsent()) startCrashReports(CrashReports);
    else askForConsent();
  };

  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <NavigationContainer
        ref={navigation}
        documentTitle={{ formatter: (options) => (options?.title ? `${options.title} · Tavrolin` : 'Tavrolin') }}
        theme={{
          ...DefaultTheme,
          colors: { ...DefaultTheme.colors, background: colours.BackGroundColor, border: 'transparent' },
        }}
        onReady={onReady}
        onStateChange={() => {
          Router.onStateChange();
          reloadFront();
        }}
      >
        <XNavigator />
      </NavigationContainer>
      {Background && <Background />}
      <LayerHost />
      <Toasts />
    </View>
  );
}
