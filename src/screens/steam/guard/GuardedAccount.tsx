import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
// eslint-disable-next-line no-restricted-imports -- its function also stores what the server says
import { useQuery } from '@tanstack/react-query';
import { Button } from '@/components/buttons/Button';
import { CommonNavigationHeader } from '@/components/layout/CommonNavigationHeader';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import type { SteamAuthenticator } from '@/core/api/steam';
import { asFailure } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useStored } from '@/core/store';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { pictureOf } from '../manager/rules';
import type { TokenContainerParams } from '../params';
import { steamFailure } from '../relay/askSteam';
import { useGuard } from '../relay/guardEntries';
import { fetchAuthenticator } from '../relay/fetchAuthenticator';

/**
 * An account with its authenticator. `info` is empty if the tab is optional and the authenticator isn't on this phone.
 */
export interface Guarded {
  steamID: string;
  nick: string;
  header: string | undefined;
  info: SteamAuthenticator;
}

interface GuardedAccountProps {
  /** The title of the tab. */
  title: string;
  params: TokenContainerParams | undefined;
  /** The tab also works without the authenticator. */
  isOptional?: boolean;
  children: (account: Guarded) => ReactNode;
}

/**
 * The frame of a Steam Guard tab. Loads the latest authenticator from the platform, since this phone may have none, or
 * an outdated one. Links open the tabs without an account; they then show the first one that has its Steam Guard in the
 * app.
 */
export function GuardedAccount({ title, params, isOptional = false, children }: GuardedAccountProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const first = useFirstKnown(useStored('STEAMINFOLIST')?.find(({ GuardStatus }) => GuardStatus === 102));
  const steamID = params?.steamID || first?.SteamId || '';
  const nick = (params?.steamID ? params.nick : first?.NickName) ?? '';
  const header = params?.steamID ? params.header : first && pictureOf(first);
  const info = useGuard(steamID)?.info;
  const { error } = useQuery({
    queryKey: ['authenticator', steamID],
    queryFn: async () => {
      if (!(await fetchAuthenticator(steamID, { quiet: true, isQuery: true }))) throw steamFailure('guard_not_found');
      return true;
    },
    meta: { isConstant: true },
  });
  const failure = asFailure(error);

  return (
    <View style={styles.page}>
      <CommonNavigationHeader title={title} titleColor={colours.MainTitleColor} />
      {info || isOptional ? (
        children({ steamID, nick, header, info: info ?? {} })
      ) : failure ? (
        <>
          <FailedView failure={failure} />
          <Button
            title={t('log_in_on_steam')}
            isMain={false}
            onPress={() => page.push('/BindSteamView', { steamId: steamID })}
            style={styles.button}
          />
        </>
      ) : (
        <LoadingView />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  button: { margin: space.xl },
});
