import { useState, type ReactNode } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import { Touchable } from '@/components/buttons/Touchable';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { Toggle } from '@/components/forms/Toggle';
import { Picture } from '@/components/images/Picture';
import { FailedPart, FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { canSetPowers, getApplyState, getProviders, getSettingsText, RelatedSetType } from './api';
import { changePowers, changeSetting, withSwitched, type Power } from './powers';

const MASK = '*'.repeat(38);
const [NO_KEY, DO_FIRST] = [90001, 90002];

const powerTitles: readonly [Power, TextKey][] = [
  ['IsBuy', 'buy'],
  ['IsRent', 'open_api_rent'],
  ['IsSell', 'open_api_sell'],
];

function Row({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <AppText size={15} style={{ flex: 1 }}>
        {title}
      </AppText>
      {children}
    </View>
  );
}

const Link = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Touchable onPress={onPress} hitSlop={{ top: 12, bottom: 12, left: 4, right: 4 }}>
    <AppText tone="theme">{title}</AppText>
  </Touchable>
);

/** The settings of the user's access to the open API: its id, its keys, and its permissions. */
export default function ApplyOpenSetting() {
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const { data: state, failure } = useApiQuery(getApplyState, undefined);
  const providers = useApiQuery(getProviders, undefined, { quiet: true, empty: [] });
  const text = useApiQuery(getSettingsText, undefined, { quiet: true }).data?.ActionText;
  const [isClear, setClear] = useState(false);
  const page = usePage();
  const publicKey = state?.PublicKey ?? '';
  const editKey = () => page.push('/ApplySuccessId', { publicKey });
  const askForKey = async () => {
    const question = { title: t('open_api_no_set_rsa_tip'), message: t('open_api_no_set_rsa_msg') };
    if (await page.ask({ ...question, sure: t('setting') })) editKey();
  };

  // One change at a time, since each request contains all three permissions. The others are loaded again first: they may have been changed on
  // another phone.
  const [turned, setTurned] = useState<Power>();
  const switchState = useQuickAction(async (power: Power, isOn: boolean) => {
    setTurned(power);
    if (isOn && !publicKey) return askForKey();
    const wanted = withSwitched(await callApi(getApplyState), power, isOn);
    if (isOn) {
      try {
        await callApi(canSetPowers, { ...wanted, RequestSource: '1' });
      } catch (error) {
        if (!(error instanceof Failure) || error.shown || !page.isInFront()) throw error;
        if (error.is(NO_KEY)) return askForKey();
        const address = error.envelope.StatusData.ResultData;
        if (!error.is(DO_FIRST) || typeof address !== 'string') throw error;
        const isSure = await page.ask({ message: t('bt_jump_tip'), sure: t('sale_go_setting') });
        if (isSure && /^https?:/i.test(address)) void Linking.openURL(address);
        return undefined;
      }
    }
    await changePowers(wanted);
  });
  const switchVerify = useQuickAction((isOn: boolean) =>
    changeSetting({ SetType: RelatedSetType.signature, SetValue: isOn ? 1 : 0 }),
  );
  const reset = useAction(async () => {
    if (!(await page.ask({ title: t('reset_identity_id'), message: t('reset_identity_id_tip') }))) return;
    await ToastUtil.showLoading(changeSetting({ SetType: RelatedSetType.newIdentity, SetValue: '' }));
  });

  if (failure) return <FailedView failure={failure} />;
  if (!state) return <PageLoading />;
  const { OpenApiKey = '', DocumentAddress = '' } = state;
  const EyeIcon = isClear ? Eye : EyeOff;
  return (
    <>
      <SettingsPage>
        <RowGroup>
          <View style={styles.identity}>
            <View style={styles.line}>
              <AppText size={15}>{t('open_api_id')}</AppText>
              <Touchable label={t(isClear ? 'hide_identity' : 'show_identity')} onPress={() => setClear(!isClear)}>
                <EyeIcon size={20} color={colours.LightGrayTitleColor} />
              </Touchable>
              <View style={{ flex: 1 }} />
              <Link title={t('sy_reset')} onPress={() => void reset.run()} />
            </View>
            <View style={styles.line}>
              <AppText tone="sub" numberOfLines={1} ellipsizeMode="clip" style={{ flex: 1 }}>
                {isClear ? OpenApiKey : MASK}
              </AppText>
              <Link title={t('v3d_copy')} onPress={() => void copyAndTell(OpenApiKey)} />
            </View>
          </View>
        </RowGroup>
        <RowGroup>
          <Row title={t('signature')}>
            <Toggle
              label={t('signature')}
              isOn={!!state.IsRsa2Verify}
              isBusy={switchVerify.isBusy}
              onChange={(isOn) => void switchVerify.run(isOn)}
            />
          </Row>
          {state.IsRsa2Verify && (
            <Row title={t('open_api_edit_rsa')}>
              <Link title={t('xiugai')} onPress={editKey} />
            </Row>
          )}
          <Row title={t('open_api_receive_notice')}>
            <Link title={t('setting')} onPress={() => page.push('/CallbackAddress')} />
          </Row>
          <Row title={t('open_api_official_API_doc')}>
            <Link
              title={t('mine_steam_watch_document')}
              onPress={() => page.push('/CommonWebView', { title: '', url: DocumentAddress })}
            />
            <Link title={t('co_copy_link')} onPress={() => void copyAndTell(DocumentAddress)} />
          </Row>
        </RowGroup>
        <RowGroup title={t('open_api_powers')}>
          {powerTitles.map(([power, title]) => (
            <Row key={power} title={t(title)}>
              <Toggle
                label={t(title)}
                isOn={!!state[power]}
                isBusy={switchState.isBusy && turned === power}
                onChange={(isOn) => void switchState.run(power, isOn)}
              />
            </Row>
          ))}
        </RowGroup>
        {providers.failure && <FailedPart />}
        {!!providers.data?.length && (
          <RowGroup title={t('setting_service_provider')}>
            {providers.data.map((serverInfo) => (
              <Touchable
                key={serverInfo.ID}
                hitSlop={0}
                onPress={() => page.push('/ApplyOpenServiceUnBind', { serverInfo })}
                style={styles.row}
              >
                <Picture
                  address={serverInfo.ServiceProviderHead}
                  width={36}
                  height={36}
                  style={{ borderRadius: corner.s }}
                />
                <AppText numberOfLines={1} style={{ flex: 1 }}>
                  {serverInfo.ServiceProviderName}
                </AppText>
                <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
              </Touchable>
            ))}
          </RowGroup>
        )}
        {!!text && <ServerHtml html={text} width={width - 60} />}
      </SettingsPage>
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  identity: { padding: space.l, gap: space.m },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
});
