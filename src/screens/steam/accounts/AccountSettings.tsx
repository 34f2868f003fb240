import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Copy from 'lucide-react-native/icons/copy';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { ActionRow, LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import type { SteamAccountSettings } from '@/core/api/steam';
import { checkURLInput, isURL } from '@/core/helpers/checks';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { updateTradeLink } from '../api';
import { inventoryText } from './rules';
import { SteamTips } from './SteamTips';
import { useMoveGuard } from './useMoveGuard';

interface AccountSettingsProps {
  account: SteamAccountSettings;
  /** The account's authenticator is in this app. */
  isGuarded: boolean;
  nick: string;
  header: string | undefined;
  /** The screen is one of the Steam Guard tabs. */
  isInTabs: boolean;
  /** The account is being reloaded. */
  isRefreshing: boolean;
  onRefresh: () => void;
  onOneKeySet: () => void;
  /** Called after a setting was changed. */
  onChange: () => void;
  onUnbind: () => void;
}

/** A Steam account's settings for trading, and the actions for it. */
export function AccountSettings({
  account,
  isGuarded,
  nick,
  header,
  isInTabs,
  isRefreshing,
  onRefresh,
  onOneKeySet,
  onChange,
  onUnbind,
}: AccountSettingsProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { SteamId, TradeLink, Apikey, InventoryPublic } = account;
  // The typed trade link stays until it is saved, even if the account reloads.
  const [typed, setTyped] = useState<string>();
  const link = typed ?? TradeLink ?? '';
  const shown = { steamID: SteamId, nick, header };
  const moving = useMoveGuard(shown);
  const leadsToTabs = isGuarded && !isInTabs;
  const move = isGuarded ? 'move_guard_again' : 'move_guard';

  const saving = useAction(async () => {
    const tradeLink = link.trim();
    if (!tradeLink) return ToastUtil.showText(t('mine_please_input_trade_link'));
    if (!isURL(tradeLink) || !checkURLInput(tradeLink)) return ToastUtil.showText(t('sy_tradeurlillegal'));
    await callApi(updateTradeLink, { tradeLink, steamID: SteamId });
    ToastUtil.showText(t('mine_save_success'));
    setTyped(undefined);
    onChange();
  });
  const copyId = () => copyAndTell(SteamId);

  return (
    <FormPage>
      <View style={[styles.card, styles.person, { backgroundColor: colours.ItemBackGroundColor }]}>
        <Avatar address={header} size={48} />
        <View style={styles.grow}>
          <AppText size="large" bold numberOfLines={1}>
            {nick}
          </AppText>
          <Touchable label={`Steam ID ${SteamId}, ${t('copy')}`} onPress={() => void copyId()} style={styles.id}>
            <AppText size="small" tone="sub" fits style={styles.shrink}>
              {`ID: ${SteamId}`}
            </AppText>
            <Copy size={13} color={colours.LightGrayTitleColor} />
          </Touchable>
        </View>
        <Touchable
          label={t('refresh')}
          accessibilityState={{ busy: isRefreshing }}
          onPress={onRefresh}
          style={styles.refresh}
        >
          {isRefreshing ? (
            <ActivityIndicator size="small" color={colours.ThemeColor} />
          ) : (
            <RefreshCw size={20} color={colours.SubTitleColor} />
          )}
        </Touchable>
      </View>

      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('public_steam_stock')}
          value={t(inventoryText(account))}
          {...(InventoryPublic
            ? { end: null }
            : {
                onPress: () => page.push('/BindSteamView', { steamId: SteamId, urlValue: 'PrivacySetting' }),
              })}
        />
        <LeftTextRightTextAndImgView
          title={t('input_api_key')}
          value={t(Apikey ? 'mine_api_key_seted' : 'mine_not_set')}
          onPress={() => page.push('/SteamKeySet', { apiKey: Apikey ?? '', urlValue: 'Apikey', steamID: SteamId })}
        />
        <View style={styles.link}>
          <View style={styles.line}>
            <AppText size={15} style={styles.grow}>
              {t('set_steam_trade_link')}
            </AppText>
            <Touchable onPress={() => page.push('/BindSteamView', { steamId: SteamId, urlValue: 'TradeLink' })}>
              <AppText tone="theme">{t('find_trade_link')}</AppText>
            </Touchable>
          </View>
          <View style={styles.line}>
            <TextField
              value={link}
              onChangeText={setTyped}
              placeholder={t('mine_please_input_trade_link')}
              keyboardType="url"
              autoCapitalize="none"
              autoCorrect={false}
              size="small"
              style={styles.grow}
            />
            <Button title={t('sy_save')} height={40} isBusy={saving.isBusy} onPress={() => void saving.run()} />
          </View>
        </View>
      </RowGroup>

      <Button title={t('mine_one_key_set')} onPress={onOneKeySet} />

      <RowGroup tip={leadsToTabs ? undefined : t(`${move}_tip`)}>
        <LeftTextRightTextAndImgView
          icon={<ShieldCheck size={20} color={colours.ThemeColor} />}
          title={t(leadsToTabs ? 'tavrolin_token' : move)}
          onPress={() => (leadsToTabs ? page.push('/TokenContainner', shown) : void moving.run())}
        />
      </RowGroup>

      <RowGroup>
        <ActionRow title={t('unbind_steam')} colour={colours.DangerColor} onPress={onUnbind} />
      </RowGroup>
      <SteamTips type={2} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: corner.l, padding: space.l },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  grow: { flex: 1 },
  shrink: { flexShrink: 1 },
  id: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 6 },
  refresh: { width: 40, height: 40, marginRight: -space.s, alignItems: 'center', justifyContent: 'center' },
  link: { paddingHorizontal: space.l, paddingVertical: space.m, gap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
