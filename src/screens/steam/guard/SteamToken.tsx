import { ScrollView, StyleSheet, View } from 'react-native';
import { Secret } from '@/platform/secret';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { SteamTips } from '../accounts/SteamTips';
import { RescueCode } from '../relay/RescueCode';
import { useLoginRenewal } from '../relay/usePasswordLogin';
import { CodeRing } from './CodeRing';
import { WINDOW } from './code';
import { GuardedAccount, type Guarded } from './GuardedAccount';
import { useGuardCode } from './useGuardCode';

/** The Steam Guard code of an account. */
export default function SteamToken() {
  const params = useParams('/SteamToken');
  const t = useTexts();
  return (
    <GuardedAccount title={t('tavrolin_token')} params={params}>
      {(account) => <Code account={account} />}
    </GuardedAccount>
  );
}

function Code({ account: { steamID, nick, header, info } }: { account: Guarded }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { account_name = '', shared_secret = '', revocation_code = '' } = info;
  const { code, left } = useGuardCode(shared_secret);
  const password = useLoginRenewal(steamID);

  const copy = async () => {
    if (code) await copyAndTell(code);
  };
  const showRescueCode = () =>
    page.tell({
      title: t('account_rescuec_code'),
      custom: <RescueCode code={revocation_code} steamNick={nick} warning={t('dont_share_code')} />,
    });
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={[styles.bar, { backgroundColor: colours.RemarkBgColor }]}>
        <AppText size="small" tone="sub" style={styles.grow}>
          {t('if_login_info_invalid')}
        </AppText>
        <Button title={t('login_now')} height={30} onPress={password.ask} />
      </View>
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        <View style={styles.person}>
          <Avatar address={header} size={32} />
          <AppText bold numberOfLines={1} style={styles.grow}>
            {nick}
          </AppText>
          {!!revocation_code && (
            <Button
              title={t('account_rescuec_code')}
              isMain={false}
              height={30}
              onPress={() => void showRescueCode()}
            />
          )}
        </View>
        <Touchable
          label={`${t('steam_guard_code')} ${[...code].join(' ')}, ${t('click_copy')}`}
          onPress={() => void copy()}
          style={styles.code}
        >
          <Secret>
            <CodeRing share={1 - left / WINDOW}>
              <AppText size={32} style={[tabularNums, styles.characters]}>
                {code}
              </AppText>
              <AppText size="small" tone="light">
                {t('click_copy')}
              </AppText>
            </CodeRing>
          </Secret>
        </Touchable>
        <AppText size="head" align="center" numberOfLines={1} style={styles.name}>
          {account_name}
        </AppText>
      </View>
      <SteamTips type={27} />
      {password.dialog}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.m, gap: space.m, paddingBottom: space.xl },
  bar: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, borderRadius: corner.m },
  grow: { flex: 1 },
  card: { padding: space.l, gap: space.l, borderRadius: corner.l },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  code: { alignSelf: 'center', marginTop: space.s },
  characters: { fontWeight: '500', letterSpacing: 4, marginRight: -4 },
  name: { fontWeight: '500' },
});
