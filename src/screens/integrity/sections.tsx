import { useEffect, useEffectEvent, type Dispatch, type ReactNode, type SetStateAction } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { PictureGrid } from '@/components/forms/PictureGrid';
import { TextField } from '@/components/forms/TextField';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import type { SteamAccount } from '@/core/api/steam';
import { checkPhoneInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { MOST_ACCOUNTS, MOST_PICTURES, type Contact } from './form';

/** A card of the form, with its title. */
export function Section({ title, about, children }: { title?: string; about?: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={{ gap: space.s }}>
      {title && (
        <AppText size="large" bold accessibilityRole="header" style={{ paddingTop: space.s }}>
          {title}
        </AppText>
      )}
      {about && (
        <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
          {about}
        </AppText>
      )}
      <View
        style={{ padding: space.l, gap: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }}
      >
        {children}
      </View>
    </View>
  );
}

/** The user's Steam accounts, each of which must be logged in. */
export function AccountsSection({ accounts }: { accounts: readonly SteamAccount[] }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const reload = useQuickAction(() => getQuerySteamAccountList());
  const load = useEffectEvent(() => void reload.run());
  useEffect(() => load(), []);
  return (
    <Section title={t('accout_list_auth')} about={t('accout_list_auth_tip')}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
        <AppText bold style={{ flex: 1 }}>
          {t('bind_count_num', { count: accounts.length })}
        </AppText>
        <Touchable
          disabled={reload.isBusy}
          accessibilityState={{ busy: reload.isBusy }}
          label={t('refresh_account_list')}
          onPress={() => void reload.run()}
          style={{ minHeight: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
        >
          {reload.isBusy ? <ActivityIndicator size="small" /> : <RefreshCw size={14} color={colours.ThemeColor} />}
          <AppText size="small" tone="theme">
            {t('refresh')}
          </AppText>
        </Touchable>
      </View>
      <ScrollView nestedScrollEnabled style={{ maxHeight: 270 }} contentContainerStyle={{ gap: space.m }}>
        {accounts.map((account) => (
          <AccountRow key={account.SteamId} account={account} />
        ))}
      </ScrollView>
      {accounts.length < MOST_ACCOUNTS && (
        <Button
          title={t('mine_add_steam_account')}
          isMain={false}
          height={40}
          onPress={() => page.push('/SteamAccountManager', { isAddSteam: true })}
        />
      )}
    </Section>
  );
}

function AccountRow({ account }: { account: SteamAccount }) {
  const page = usePage();
  const t = useTexts();
  const { SteamId, NickName, Img, Avatar: picture, SteamCookies } = account;
  const logIn = () =>
    page.navigate('/TipBindSteam', {
      errorCode: '400101',
      returnModel: { SteamId, SteamNickName: NickName, Img: Img || picture },
    });
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
      <Avatar address={Img || picture} size={34} />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText numberOfLines={1}>{NickName}</AppText>
        <AppText size="small" tone="light" numberOfLines={1}>
          {SteamId}
        </AppText>
        {!SteamCookies && (
          <AppText size="small" tone="danger">
            {t('mine_login_status_invalid')}
          </AppText>
        )}
      </View>
      {!SteamCookies && <Button title={t('go_login')} height={32} onPress={logIn} />}
    </View>
  );
}

interface ContactSectionProps {
  contact: Contact;
  onChange: Dispatch<SetStateAction<Contact>>;
}

export function ContactSection({ contact: { pictures, contactName, contactPhone }, onChange }: ContactSectionProps) {
  const t = useTexts();
  const edit = (change: Partial<Contact>) => onChange((now) => ({ ...now, ...change }));
  return (
    <Section title={t('account_info_auth')}>
      <AppText bold>{t('stand_address')}</AppText>
      <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
        {t('stand_yp_image_tip')}
      </AppText>
      <PictureGrid
        pictures={pictures}
        onChange={(change) => onChange((now) => ({ ...now, pictures: change(now.pictures) }))}
        maximum={MOST_PICTURES}
        maxMegabytes={10}
        fileInfoType={5}
        columns={4}
      />
      <AppText size="small" tone="light">
        {t('upload_image_tip')}
      </AppText>
      <AppText bold style={{ marginTop: space.s }}>
        {t('stand_info')}
      </AppText>
      <TextField
        value={contactName}
        onChangeText={(text) => edit({ contactName: text })}
        placeholder={t('stand_name_input_tip')}
      />
      <TextField
        value={contactPhone}
        onChangeText={(text) => edit({ contactPhone: checkPhoneInput(text) })}
        placeholder={t('stand_phone_input_tip')}
        keyboardType="phone-pad"
      />
    </Section>
  );
}
