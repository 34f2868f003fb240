import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { clearCookies } from '@/platform/cookies';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { getGame } from '@/core/account/selectedGame';
import { pause } from '@/core/helpers/pause';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { getCookieOwner, refreshSteamCookie, type SteamOwner } from '../api';
import { askToBind } from '../login/askToBind';
import { untilReached } from '../login/untilReached';
import { BindStateDialog } from './BindStateDialog';
import { bindingSteps } from './rules';

const STEP = 1000;

function Owner({ owner: { Avatar: picture, SteamName, SteamId } }: { owner: SteamOwner }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.owner, { backgroundColor: colours.BackGroundColor }]}>
      <Avatar address={picture} size={40} />
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText bold numberOfLines={1}>
          {SteamName}
        </AppText>
        {/* Digits of equal width, since users compare the ends of the ids. */}
        <AppText size="small" tone="sub" style={tabularNums}>
          {`Steam ID${t('colon')}${SteamId}`}
        </AppText>
      </View>
    </View>
  );
}

/**
 * Binds another Steam account: opens Steam's page, confirms the account with the user, and shows the platform's
 * settings for it.
 */
export function useBinding(onBound: (steamId: string) => void): { start: () => void; dialog: ReactNode } {
  const page = usePage();
  const t = useTexts();
  const [message, setMessage] = useState<string>();
  /** Shows the progress dialog while `work` runs. */
  const showing = <Result,>(work: () => Promise<Result>): Promise<Result> => {
    setMessage('');
    return work().finally(() => setMessage(undefined));
  };

  const bind = useAction(async (Cookies: string) => {
    const identify = () => untilReached(() => callApi(getCookieOwner, { Cookies }));
    const owner = await showing(identify).catch((error: unknown) => {
      void clearCookies();
      throw error;
    });
    const send = async () => {
      const sent = { Cookies, IsAuto: true, GameId: getGame() };
      // If the response is lost, the page loads whether the account is bound.
      const bound = await callApi(refreshSteamCookie, sent, { ifUnanswered: () => onBound(owner.SteamId) });
      for (const step of bindingSteps(bound)) {
        // If the user has closed the dialog, it stays closed.
        setMessage((now) => (now === undefined ? now : t(step)));
        await pause(STEP);
      }
      return bound;
    };
    const bound = await askToBind(page, () => showing(send), <Owner owner={owner} />);
    if (!bound) return;
    onBound(bound.SteamId);
    if (bound.IsShowSpecialTip && bound.SpecialTip) ToastUtil.showLongText(bound.SpecialTip);
  });

  return {
    start: () =>
      page.push('/BindSteamView', { isFromAccountManner: true, onCookies: (cookies) => void bind.run(cookies) }),
    dialog: <BindStateDialog message={message} closeClick={() => setMessage(undefined)} />,
  };
}

const styles = StyleSheet.create({
  owner: {
    marginTop: space.l,
    marginHorizontal: space.xl,
    padding: space.m,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
  },
});
