import Rocket from 'lucide-react-native/icons/rocket';
import { useEffect, useEffectEvent, useImperativeHandle, useState, type Ref } from 'react';
import { Linking, Platform, View } from 'react-native';
import { canLeaveApp, leaveApp } from '@/platform/leave';
import { getChannelName } from '@/platform/system';
import { downloadBundle, installPackage, restartApp } from '@/platform/updates';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonWhite, LightThemeColors } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { listen } from '@/core/events';
import { report } from '@/core/report';
import { hasConsent } from '@/core/login/session';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { findNewBundle, findUpdate, type FoundUpdate, type UpdateHost } from './findUpdate';

export interface AppUpdateHandle {
  /** Checks for updates again. `shows`: also opens the dialog for over-the-air updates. */
  checkUpdate: (shows: boolean) => Promise<void>;
}

interface AppUpdateModalProps {
  from: UpdateHost;
  hasNewVersion?: () => void;
  ref?: Ref<AppUpdateHandle>;
}

/** Downloads an over-the-air update. The settings show its progress. */
async function download(): Promise<void> {
  stored.set('CodePushDownloaingKey', true);
  try {
    await downloadBundle();
    stored.set('CodePushDownloadedKey', true);
  } finally {
    stored.set('CodePushDownloaingKey', false);
  }
}

/** The dialog for a new version of the app. Checks for one when it mounts. It looks the same in both themes. */
export function AppUpdateModal({ from, hasNewVersion, ref }: AppUpdateModalProps) {
  const page = usePage();
  const t = useTexts();
  const { width } = useScreen();
  const [update, setUpdate] = useState<FoundUpdate>();
  const isHome = from === 'Home';

  const offer = (found: FoundUpdate | undefined, shows: boolean) => {
    if (!found) return;
    if (isHome && found.kind === 'bundle' && !found.isForced) {
      // Small updates don't open the dialog: they apply at the next start.
      download().catch(() => undefined);
      return;
    }
    hasNewVersion?.();
    if (found.kind === 'package' || shows) setUpdate(found);
  };
  const found = useEffectEvent((first: FoundUpdate | undefined) => offer(first, isHome));
  useEffect(() => {
    const look = () => void findUpdate(from).then(found, () => undefined);
    if (hasConsent()) look();
    return listen('UserFirstAgreeNoti', look);
  }, [from]);
  useImperativeHandle(ref, () => ({ checkUpdate: async (shows) => offer(await findUpdate(from, true), shows) }));

  if (!update) return null;
  const hide = () => setUpdate(undefined);

  const updateBundle = async () => {
    hide();
    try {
      if (isHome) await download();
      else {
        await ToastUtil.showLoading(download(), t('up_downloading'), false, 0);
        // The app can be used during the download, and a restart would lose input on other screens. In that case, the
        // settings offer the restart.
        if (page.isInFront()) await restartApp();
      }
    } catch (error) {
      ToastUtil.showText(t('up_failed'));
      report('update', error);
    }
  };
  const updatePackage = async () => {
    if (Platform.OS === 'ios' && !update.isForced) hide();
    const isByShop = Platform.OS === 'ios' || (await getChannelName()).includes('googleplay');
    if (isByShop || !installPackage(update.address, update.version))
      await Linking.openURL(update.address).catch(() => ToastUtil.showText(t('up_failed')));
  };
  const putOff = () => {
    if (update.kind === 'bundle' && update.isForced) {
      leaveApp();
      return;
    }
    hide();
    if (update.kind === 'package') void findNewBundle().then((found) => offer(found, false));
  };

  // A forced over-the-air update can only be postponed by closing the app.
  const canPutOff = !update.isForced || (update.kind === 'bundle' && canLeaveApp());

  const colours = LightThemeColors;
  return (
    <Dialog
      onClose={undefined}
      label={t('up_find_new_version')}
      style={{ width: width - 80, borderRadius: 10, backgroundColor: CommonWhite }}
      bottom={
        <View style={{ padding: space.l, paddingTop: space.m, gap: space.m }}>
          <Button
            title={t('up_updata_now')}
            onPress={() => void (update.kind === 'bundle' ? updateBundle() : updatePackage())}
          />
          {canPutOff && (
            <Touchable onPress={putOff} style={{ height: 40, alignItems: 'center', justifyContent: 'center' }}>
              <AppText colour={colours.LightGrayTitleColor}>{t('up_updata_later')}</AppText>
            </Touchable>
          )}
        </View>
      }
    >
      <View
        style={[
          { height: 116, alignItems: 'center', justifyContent: 'center' },
          gradient('linear-gradient(135deg, #5474F4, #3959DC)'),
        ]}
      >
        <Rocket size={52} strokeWidth={1.3} color={CommonWhite} />
      </View>
      <View style={{ padding: space.l, paddingBottom: 0, gap: space.m }}>
        <AppText size="title" bold align="center" accessibilityRole="header" colour={colours.MainTitleColor}>
          {t('up_find_new_version')}
        </AppText>
        <AppText colour={colours.SubTitleColor} style={{ minHeight: 60, lineHeight: 21 }}>
          {update.explain}
        </AppText>
      </View>
    </Dialog>
  );
}
