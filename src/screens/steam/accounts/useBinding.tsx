import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { clearCookies } from '@/platform/cookies';
import { Avatar } from '@/components/images/Avatar';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { getGame } from '@/core/account/selectedGame';
import { pause } from '@/core/helpers/pause';
import { session } from '@/core/login/session';
import { callApi, isUnanswered } from '@/core/net/callApi';
import { connection } from '@/core/net/connection';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { getCookieOwner, refreshSteamCookie, type SteamOwner } from '../api';
import { untilReached } from '../login/untilReached';
import { BindStateDialog } from './BindStateDialog';
import { bindingSteps } from './rules';

const STEP = 1000;
/** Binds another Steam account: Steam's page, the question whose it is, and what the platform sets up for it. */
export function useBinding(onBound: (steamId: string) => void): { start: () => void; dialogs: ReactNode } {
  const colours = useColours();
  const t = useTexts();
  const [message, setMessage] = useState<string>();
  const [found, setFound] = useState<{ owner: SteamOwner; cookies: string }>();
  const { owner, cookies = '' } = found ?? {};

  const identify = useAction(async (text: string) => {
    setMessage('');
    const its = await untilReached(() => callApi(getCookieOwner, { Cookies: text })).catch((error: unknown) => {
      void clearCookies();
      setMessage(undefined);
      throw error;
    });
    setMessage(undefined);
    setFound({ owner: its, cookies: text });
  });

  const bind = useAction(async (Cookies: string, steamId: string) => {
    setFound(undefined);
    setMessage('');
    const sent = { Cookies, IsAuto: true, GameId: getGame() };
    // The page asks the server whether it is bound now.
    const wayOut = { ifUnanswered: () => onBound(steamId) };
    const bound = await callApi(refreshSteamCookie, sent, wayOut).catch((error: unknown) => {
      setMessage(undefined);
      // An expired login or a lost connection says nothing of the account: the question is there again.
      if (!isUnanswered(error) && (!session.isSignedIn || connection.isLost)) setFound(found);
      throw error;
    });
    for (const step of bindingSteps(bound)) {
      // Once the user has closed the dialog, it stays closed.
      setMessage((now) => (now === undefined ? now : t(step)));
      await pause(STEP);
    }
    setMessage(undefined);
    onBound(bound.SteamId);
    if (bound.IsShowSpecialTip && bound.SpecialTip) ToastUtil.showLongText(bound.SpecialTip);
  });

  return {
    start: () =>
      Router.push('/BindSteamView', { isFromAccountManner: true, onCookies: (text) => void identify.run(text) }),
    dialogs: (
      <>
        <BindStateDialog message={message} closeClick={() => setMessage(undefined)} />
        <CommonAlert
          visible={!!found}
          title={t('mine_bind_steam')}
          message={t('sure_bind_steam_account')}
          custom={
            <View
              style={{
                marginTop: space.l,
                marginHorizontal: space.xl,
                padding: space.m,
                gap: space.m,
                flexDirection: 'row',
                alignItems: 'center',
                borderRadius: corner.m,
                backgroundColor: colours.BackGroundColor,
              }}
            >
              <Avatar address={owner?.Avatar} size={40} />
              <View style={{ flex: 1, gap: space.xs }}>
                <AppText bold numberOfLines={1}>
                  {owner?.SteamName}
                </AppText>
                {/* Accounts differ at the end of their numbers. */}
                <AppText size="small" tone="sub" style={tabularNums}>
                  {`Steam ID${t('colon')}${owner?.SteamId}`}
                </AppText>
              </View>
            </View>
          }
          cancel={t('cancel')}
          closeClick={() => setFound(undefined)}
          sureClick={() => void bind.run(cookies, owner?.SteamId ?? '')}
        />
      </>
    ),
  };
}
