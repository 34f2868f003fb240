import { registerRootComponent } from 'expo';
import { Platform } from 'react-native';
// Must be imported first: it reads the browser's link before the first screen changes the address.
import '@/platform/links';
import { lockPortrait } from '@/platform/orientation';
import { listen } from '@/core/events';
import { pause } from '@/core/helpers/pause';
import { stored } from '@/core/store';
import { addTexts } from '@/core/i18n/texts';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { followChanges } from '@/core/account/loaders';
import { followSession } from '@/core/login/followSession';
import { askForLogin, withoutUser } from '@/core/login/logout';
import { hasConsent, session } from '@/core/login/session';
import { openLogin } from '@/screens/login/openLogin';
import { startOutsideServices } from './outsideServices';
import { containers, registry } from '@/shell/navigation/registry';
import { firstRows } from './firstRows';
import { Root } from '@/shell/Root';
import { Router } from '@/core/navigation/router';
import { followInBrowser } from '@/shell/navigation/browserHistory';
import { drawPage } from '@/shell/navigation/screens';
import { startTexts } from '@/shell/texts';
import { applyTheme } from '@/core/theme/theme';

// The setup for the first render. The order matters.
addTexts(startTexts);
Router.setUp({ registry, containers, openLogin, drawPage });
setErrorRouting(routeError);
followSession();
followChanges();
Router.whenReady(followInBrowser);
lockPortrait();
applyTheme();
stored.change({
  // After an expired login, the user's values are only kept until the app ends.
  ...(session.user && !session.isSignedIn && withoutUser()),
  ISFRISTIN: true,
  CodePushDownloadedKey: false,
  CodePushDownloaingKey: false,
  MyFormulaDatas: undefined,
});

listen('RefreshTokenKeyIsFail', askForLogin);

// No outside service starts before the user has agreed.
listen('UserFirstAgreeNoti', startOutsideServices);
if (hasConsent()) startOutsideServices();

/**
 * How long a browser waits for home's first rows, in milliseconds: rendering once is faster than rendering again with
 * them. Phones need the root component at once.
 */
const FIRST_ROWS = 100;
const begin = () => registerRootComponent(Root);
if (Platform.OS === 'web') void Promise.race([firstRows, pause(FIRST_ROWS)]).then(begin);
else begin();
