import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { PictureGrid } from '@/components/forms/PictureGrid';
import { TextField } from '@/components/forms/TextField';
import { usePosition } from '@/components/forms/usePosition';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { FactRow } from '@/components/layout/FactRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { isCertified } from '@/core/account/verification';
import type { FaceCheck } from '@/core/api/face';
import type { SteamAccount } from '@/core/api/steam';
import { getCertificate, type CertificateStatus } from '@/core/api/verification';
import { checkNumberInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { applyForIntegrity, getApplicant, hasFaceCertificate } from './api';
import { ProgrammePage } from './ProgrammePage';
import { canCommit, formRefusal, MOST_ACCOUNTS, MOST_PICTURES, needsContact } from './form';

/** The application for a level of the trust programme. */
export default function ApplyIntegrityPassage() {
  const { level = 1, applyInfo } = useParams('/ApplyIntegrityPassage') ?? {};
  const t = useTexts();
  const colours = useColours();
  const certificate = useApiQuery(getCertificate, undefined, { fresh: true });
  const info = certificate.data;
  const isKnown = !!info && isCertified(info);
  const accounts = (useStored('STEAMINFOLIST') ?? []).slice(0, MOST_ACCOUNTS);

  const [id, setId] = useState(applyInfo?.ID);
  const [pictures, setPictures] = useState<readonly string[]>(applyInfo?.UpImgs ?? []);
  const [contactName, setContactName] = useState(applyInfo?.StandbyName ?? '');
  const [contactPhone, setContactPhone] = useState(applyInfo?.StandbyPhone ?? '');
  const [typed, setTyped] = useState('');
  const [hasAgreed, setAgreed] = useState(false);
  const [face, setFace] = useState<FaceCheck>();
  /** The response after which the user didn't want to prove their name. */
  const [declined, setDeclined] = useState<CertificateStatus>();
  const { locate, alert: positionAlert } = usePosition();
  const form = { level, accounts, pictures, contactName, contactPhone, typed, hasAgreed };

  const reload = useAction(() => getQuerySteamAccountList());
  /** Whether the face is certified, or needn't be. If not, a dialog leads to the check. */
  const needFace = async () => {
    if (await unlessLeft(callApi(hasFaceCertificate))) return true;
    const check = await unlessLeft(openFaceCheck({ Source: 2 }));
    if (check.IsFace) setFace(check);
    return !check.IsFace;
  };
  const prepare = useAction(needFace);
  const arrive = useEffectEvent(() => void prepare.run());
  useEffect(() => {
    if (isKnown) arrive();
  }, [isKnown]);
  const load = useEffectEvent(() => void reload.run());
  useEffect(() => load(), []);

  const checkFace = useAction(async (check: FaceCheck) => {
    if (!(await passFaceCheck(check))) return ToastUtil.showLongText(t('face_auth_fail'));
    if (await confirmFaceCheck()) setFace(undefined);
  });
  const commit = useAction(async () => {
    Keyboard.dismiss();
    if (!isKnown) return setDeclined(undefined);
    // The contact must be somebody else.
    const self = needsContact(level) ? await unlessLeft(callApi(getApplicant)) : undefined;
    const refusal = formRefusal(form, self);
    if (refusal) return ToastUtil.showLongText(t(refusal));
    if (!(await needFace())) return;
    const position = await locate();
    if (!position) return;
    const { Flag, IntegrityInfo } = await unlessLeft(
      callApi(applyForIntegrity, {
        StandbyName: contactName,
        StandbyPhone: contactPhone,
        UpImgs: [...pictures],
        Location_X: position.longitude,
        Location_Y: position.latitude,
        PayType: level,
        ...(id && { Id: id }),
      }),
    );
    setId(IntegrityInfo?.ID);
    if (Flag === 2) Router.navigate('/OpenHonestySignatureView');
    else if (Flag === 9) Router.navigate('/OpenHonestyResultView', { isUp: false });
  });

  return (
    <ProgrammePage
      bottom={
        <BottomBar
          above={
            <AgreementRow
              isOn={hasAgreed}
              onChange={setAgreed}
              links={[
                { title: t('policy_of_inyehrity'), onOpen: () => openArticle(t('policy_of_inyehrity1'), 124) },
                { title: t('login_policy_with_bracket'), onOpen: () => openArticle(t('login_policy'), 102) },
              ]}
            />
          }
        >
          <Button
            title={t('commit')}
            isDisabled={!canCommit(form, t('copy_past_content'))}
            isBusy={commit.isBusy}
            onPress={() => void commit.run()}
            style={{ flex: 1 }}
          />
        </BottomBar>
      }
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
        <Info size={14} color={colours.SubTitleColor} />
        <AppText size="small" tone="sub" style={{ flex: 1 }}>
          {t('stand_tip')}
        </AppText>
      </View>

      <Section title={t('cxt_auth')}>
        <AppText bold>{t('sfz_auth')}</AppText>
        <View style={{ marginHorizontal: -space.l }}>
          <FactRow title={t('stand_name')} value={isKnown ? info.RealName : '--'} />
          <FactRow title={t('stand_card_num')} value={isKnown ? info.CardNo : '--'} />
        </View>
        {certificate.failure && (
          <Touchable onPress={() => void certificate.refresh()}>
            <AppText tone="theme">{`${t('load_failed')} · ${t('try_again')}`}</AppText>
          </Touchable>
        )}
      </Section>

      <Section title={t('accout_list_auth')} about={t('accout_list_auth_tip')}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
          <AppText bold style={{ flex: 1 }}>
            {t('bind_count_num', { count: accounts.length })}
          </AppText>
          <Touchable
            disabled={reload.isBusy}
            label={t('refresh_account_list')}
            onPress={() => void reload.run()}
            style={{ minHeight: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
          >
            <RefreshCw size={14} color={reload.isBusy ? colours.SubLightGrayTitleColor : colours.ThemeColor} />
            <AppText size="small" tone={reload.isBusy ? 'light' : 'theme'}>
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
            onPress={() => Router.navigate('/SteamAccountManager', { isAddSteam: true })}
          />
        )}
      </Section>

      {needsContact(level) && (
        <Section title={t('account_info_auth')}>
          <AppText bold>{t('stand_address')}</AppText>
          <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
            {t('stand_yp_image_tip')}
          </AppText>
          <PictureGrid
            pictures={pictures}
            onChange={setPictures}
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
          <TextField value={contactName} onChangeText={setContactName} placeholder={t('stand_name_input_tip')} />
          <TextField
            value={contactPhone}
            onChangeText={(text) => setContactPhone(checkNumberInput(text).slice(0, 11))}
            placeholder={t('stand_phone_input_tip')}
            keyboardType="phone-pad"
          />
        </Section>
      )}

      <Section>
        <AppText style={{ lineHeight: 21 }}>
          {t('read_past_content_tip')}
          <AppText tone="price">{t('copy_past_content')}</AppText>”
        </AppText>
        <TextField value={typed} onChangeText={setTyped} placeholder={t('integrity_statement')}>
          <Touchable kind="plain" onPress={() => setTyped(t('copy_past_content'))} style={{ padding: space.m }}>
            <AppText tone="theme">{t('copy_past')}</AppText>
          </Touchable>
        </TextField>
      </Section>

      {positionAlert}
      <CommonAlert
        visible={!!face}
        title={t('fact_auth')}
        message={t('fact_auth_tip_for_cxt')}
        cancel={t('cancel')}
        sure={t('mine_go_to_verify')}
        sureDisabled={checkFace.isBusy}
        cancelClick={() => setFace(undefined)}
        closeClick={() => setFace(undefined)}
        sureClick={() => face && void checkFace.run(face)}
      />
      <CommonAlert
        visible={!!info && !isKnown && declined !== info}
        message={t('spb_real_name_auth_alert_title')}
        sure={t('spb_auth_name')}
        closeClick={() => setDeclined(info)}
        sureClick={() => {
          setDeclined(info);
          Router.navigate('/RealNameAuth', { from: 'ApplyIntegrityPassage' });
        }}
      />
    </ProgrammePage>
  );
}

function Section({ title, about, children }: { title?: string; about?: string; children: ReactNode }) {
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

const openArticle = (title: string, contentNo: number) => Router.navigate('/HelpByTypeDetails', { title, contentNo });

function AccountRow({ account }: { account: SteamAccount }) {
  const t = useTexts();
  const { SteamId, NickName, Img, Avatar: picture, SteamCookies } = account;
  const logIn = () =>
    Router.navigate('/TipBindSteam', {
      errorCode: '400101',
      returnModel: { SteamId, SteamNickName: NickName, Img: Img ?? picture },
    });
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.m }}>
      <Avatar address={Img ?? picture} size={34} />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText numberOfLines={1}>{NickName}</AppText>
        <AppText size="small" tone="light" numberOfLines={1}>
          {SteamId}
        </AppText>
        {!SteamCookies && (
          <AppText size="small" colour={CommonE6432D}>
            {t('mine_login_status_invalid')}
          </AppText>
        )}
      </View>
      {!SteamCookies && <Button title={t('go_login')} height={32} onPress={logIn} />}
    </View>
  );
}
