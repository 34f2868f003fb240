import { registerRootComponent } from 'expo';
import { Platform } from 'react-native';
// A browser's link stands in the address only until the first screen writes its name there.
import '@/platform/links';
import { lockPortrait } from '@/platform/orientation';
import { listen } from '@/core/events';
import { stored } from '@/core/store';
import { setTexts } from '@/core/i18n/texts';
import { routeError } from '@/core/net/errorRouting';
import { setErrorRouting } from '@/core/net/FetchManager';
import { openLogin } from '@/screens/login/openLogin';
import { startOutsideServices } from './outsideServices';
import { containers, registry } from '@/shell/navigation/registry';
import { firstRows } from './firstRows';
import { Root } from '@/shell/Root';
import { Router } from '@/core/navigation/router';
import { drawPage } from '@/shell/navigation/screens';
import { allTexts } from '@/shell/texts';
import { applyTheme } from '@/core/theme/theme';

// What has to stand before anything is drawn, in this order.
setTexts(allTexts);
Router.setUp({ registry, containers, openLogin, drawPage });
setErrorRouting(routeError);
lockPortrait();
applyTheme();
stored.change({
  ISFRISTIN: true,
  CodePushDownloadedKey: false,
  CodePushDownloaingKey: false,
  MyFormulaDatas: undefined,
});

// No outside service hears of the user before he has agreed.
listen('UserFirstAgreeNoti', startOutsideServices);
if (stored.get('AGREEMENTPOLICYEDITINGTIME') === 'true') startOutsideServices();

/** Phones want the app's root at once. A browser gives home's rows a moment: drawing it once costs less than drawing it again with them. */
const MOMENT = 100;
const begin = () => registerRootComponent(Root);
if (Platform.OS === 'web')
  void Promise.race([firstRows, new Promise((resolve) => setTimeout(resolve, MOMENT))]).then(begin);
else begin();
