import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Eye from 'lucide-react-native/icons/eye';
import { Touchable } from '@/components/buttons/Touchable';
import { LeftTextRightTextAndImgView, RowGroup, SettingsPage, SwitchRow } from '@/components/forms/SettingRows';
import { AppText } from '@/components/text/AppText';
import { setUnsettledFirst } from '@/core/account/fund';
import { editUser, useLatestUser } from '@/core/account/loaders';
import { getQgFreezeMoneyFirst, getUser } from '@/core/api/user';
import type { Call, Nothing } from '@/core/contract';
import { callApi } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { tryAgain, useApiQuery } from '@/core/net/queries';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { UserDealInfoCard, type DealInfoHandle } from '@/trade/listings/UserDealInfoCard';
import { switchBargaining, switchBasePrices, switchTokenConfirm, switchTradeCard } from '../api';
import { useThemeName } from './themeName';

interface PreferenceProps {
  title: string;
  /** Undefined until the value has loaded. */
  isOn: boolean | undefined;
  turn: (isOn: boolean) => Promise<unknown>;
  /** Whether loading the value has failed. */
  hasFailed?: boolean;
}

function Preference({ title, isOn, turn, hasFailed }: PreferenceProps) {
  const t = useTexts();
  const change = useQuickAction(turn);
  if (hasFailed)
    return (
      <LeftTextRightTextAndImgView
        title={title}
        value={`${t('load_failed')} · ${t('try_again')}`}
        onPress={() => tryAgain()}
      />
    );
  return (
    <SwitchRow
      title={title}
      isOn={isOn === true}
      disabled={isOn === undefined}
      isBusy={change.isBusy}
      onChange={(next) => void change.run(next)}
    />
  );
}

interface UserPreferenceProps {
  title: string;
  field: 'AutoFillBasePrice' | 'IsBuyerBargain' | 'IsTradeMsgInfo' | 'IsTokenConfirmShow';
  turnRound: Call<Nothing, boolean>;
}

/** A switch for a field of the user's record. */
function UserPreference({ title, field, turnRound }: UserPreferenceProps) {
  const user = useUser();
  const turn = async (isOn: boolean) => {
    // The request toggles the value, so it is loaded again first: it may have been changed on another phone.
    const now = await callApi(getUser, { isSync: 1 });
    if ((now[field] === true) !== isOn) await callApi(turnRound);
    editUser({ [field]: isOn });
  };
  return <Preference title={title} isOn={user && user[field] === true} turn={turn} />;
}

function TradePreferences() {
  const colours = useColours();
  const t = useTexts();
  useLatestUser();
  const money = useApiQuery(getQgFreezeMoneyFirst, undefined);
  const card = useRef<DealInfoHandle>(null);
  const link = useRef<View>(null);
  const showExample = () => link.current?.measureInWindow((x, y) => card.current?.showModal('', y + 22, x, true));
  return (
    <>
      <RowGroup tip={t('setting_auto_fillin_tip')}>
        <UserPreference title={t('setting_auto_fillin')} field="AutoFillBasePrice" turnRound={switchBasePrices} />
      </RowGroup>
      <RowGroup>
        <UserPreference title={t('setting_allow_bargaining')} field="IsBuyerBargain" turnRound={switchBargaining} />
      </RowGroup>
      <RowGroup tip={t('setting_unsettled_first_tip')}>
        <Preference
          title={t('setting_unsettled_first')}
          // Servers may omit a `false`.
          isOn={money.data && money.data.IsFreezeMoney === true}
          turn={setUnsettledFirst}
          hasFailed={!!money.failure}
        />
      </RowGroup>
      <RowGroup tip={t('setting_trade_card_tip')}>
        <UserPreference title={t('setting_trade_card')} field="IsTradeMsgInfo" turnRound={switchTradeCard} />
        <Touchable hitSlop={0} onPress={showExample} style={styles.example}>
          <View ref={link} collapsable={false} style={styles.link}>
            <Eye size={14} color={colours.ThemeColor} />
            <AppText size="small" tone="theme">
              {t('see_example')}
            </AppText>
          </View>
        </Touchable>
      </RowGroup>
      <RowGroup>
        <UserPreference title={t('steam_token_sure_tip')} field="IsTokenConfirmShow" turnRound={switchTokenConfirm} />
      </RowGroup>
      <UserDealInfoCard ref={card} />
    </>
  );
}

/** The settings for trading, language and theme. Guests only have the last two. */
export default function PreferenceSettings() {
  const page = usePage();
  const followsDevice = useStored('LanguageAutoKey') ?? true;
  const isSignedIn = useIsSignedIn();
  const theme = useThemeName();
  const t = useTexts();
  return (
    <SettingsPage>
      {isSignedIn && <TradePreferences />}
      <RowGroup tip={t('setting_language_follow_tip')}>
        <SwitchRow
          title={t('setting_language_follow')}
          isOn={followsDevice}
          onChange={(follows) => stored.set('LanguageAutoKey', follows)}
        />
      </RowGroup>
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('setting_theme_change')}
          value={theme}
          onPress={() => page.push('/ThemeManager')}
        />
      </RowGroup>
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  example: { minHeight: 44, paddingHorizontal: space.l, justifyContent: 'center', alignItems: 'flex-start' },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
