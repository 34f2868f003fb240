import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import Info from 'lucide-react-native/icons/info';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { LeftTextRightTextAndImgView, RowGroup } from '@/components/forms/SettingRows';
import { TickRow } from '@/components/forms/TickRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { FailedView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { confirmFaceCheck, openFaceCheck, passFaceCheck } from '@/core/account/faceVerification';
import { isIDCardNumber, verifyName } from '@/core/helpers/checks';
import { trimAll } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi, Failure } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { certify, getCardTypes, getSecurityCount } from './api';
import { FieldRow } from './FieldRow';
import { openAlipay } from './openAlipay';
import { RealNameCardDialog } from './RealNameCardDialog';
import { useCertificateCheck } from './useCertificateCheck';

/** The server's code for a missing face check. */
const WANTS_FACE = 6001;

/** Verifies the user's identity: a document, a face check if the server wants one, then the payment app. */
export default function RealNameAuth() {
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const count = useApiQuery(getSecurityCount, undefined, { quiet: true }).data;
  const cards = useApiQuery(getCardTypes, undefined, { empty: [] });
  const [chosenCard, setCard] = useState<string>();
  const card = cards.data?.find(({ Key }) => Key === chosenCard) ?? cards.data?.[0];
  const [name, setName] = useState('');
  const [number, setNumber] = useState('');
  const person = { CardNo: trimAll(number), RealName: name.trim() };
  const [isPicking, setPicking] = useState(false);
  const [hasTick, setTick] = useState(false);
  const [hasAgreed, setAgreed] = useState(false);

  const certificate = useCertificateCheck((info) => page.push('/RealNameAuthResult', { info }));

  const checkFace = async () => {
    const check = await openFaceCheck(page, { Source: 4, ...person });
    await passFaceCheck(check);
    if (await confirmFaceCheck()) ToastUtil.showLongText(t('face_passed'));
  };
  const start = useAction(async () => {
    if (!card) return;
    if (card.Value === t('id_number2')) {
      if (!verifyName(person.RealName)) return ToastUtil.showText(t('name_format_error'));
      if (!isIDCardNumber(person.CardNo)) return ToastUtil.showText(t('id_number_format_error'));
    }
    Keyboard.dismiss();
    if (!(await page.ask({ title: t('set_realname_not_edit'), sure: t('set_auth_sure_btn') }))) return;
    certificate.forget();
    const sent = { ...person, Source: '3', CardType: card.Key } as const;
    const link = await callApi(certify, sent).catch((error: unknown) => {
      if (error instanceof Failure && error.is(WANTS_FACE)) return undefined;
      throw error;
    });
    if (!link) return checkFace();
    if (!page.isInFront()) return;
    certificate.expect();
    if (await openAlipay(link, t('verify_in_alipay'))) return certificate.check();
    certificate.forget();
    return ToastUtil.showLongText(t('alipay_not_opened'));
  });

  if (cards.failure) return <FailedView failure={cards.failure} />;
  return (
    <>
      <FormPage>
        <AppText size="small" tone="sub" style={{ lineHeight: 18 }}>
          {count !== undefined && `${t('real_name_number_account', { count })}\n`}
          {t('cybersecurity_law')}
        </AppText>
        <RowGroup>
          <LeftTextRightTextAndImgView
            title={t('document_type')}
            value={card?.Value}
            onPress={() => {
              Keyboard.dismiss();
              if (cards.data?.length) setPicking(true);
            }}
          />
          <FieldRow title={t('real_name')} placeholder={t('real_name_tip')} value={name} onChangeText={setName} />
          <FieldRow title={t('id_number')} placeholder={t('id_number_tip1')} value={number} onChangeText={setNumber} />
        </RowGroup>
        <Button
          title={t('set_auth_btn')}
          isDisabled={!person.RealName || !person.CardNo || !card}
          isBusy={start.isBusy || certificate.isBusy}
          onPress={() => void start.run()}
        />
        <View style={{ flexDirection: 'row', gap: space.xs }}>
          <Info size={14} color={colours.LightGrayTitleColor} style={{ marginTop: 2 }} />
          <AppText size="small" tone="light" style={{ flex: 1, lineHeight: 18 }}>
            {t('set_auth_alipay_sure')}
          </AppText>
        </View>
        <Touchable
          onPress={() => page.push('/RealNameAuthForeign')}
          style={{ minHeight: 40, justifyContent: 'center' }}
        >
          <AppText tone="theme" align="center">
            {t('foreigners_here')}
          </AppText>
        </Touchable>
      </FormPage>
      {isPicking && (
        <RealNameCardDialog
          title={t('set_real_name_document_type')}
          datas={(cards.data ?? []).map(({ Value }) => Value)}
          select={card?.Value ?? ''}
          clickBack={() => setPicking(false)}
          clickSure={(chosen) => {
            setPicking(false);
            setCard(cards.data?.find(({ Value }) => Value === chosen)?.Key);
          }}
        />
      )}
      <CommonAlert
        visible={!hasAgreed}
        title={t('wenxintishi')}
        message={t('identity_agreement_needed')}
        textAlign="left"
        custom={
          <View
            style={{
              paddingHorizontal: space.xl,
              paddingTop: space.s,
              gap: space.xs,
              flexDirection: 'row',
              alignItems: 'center',
            }}
          >
            <TickRow label={t('co_agree')} isOn={hasTick} onChange={setTick} />
            <Touchable
              onPress={() => page.push('/AggrementWeb', { title: t('identity_agreement_title'), id: '126' })}
              style={{ flexShrink: 1, minHeight: 40, justifyContent: 'center' }}
            >
              <AppText size="small" tone="theme">
                {t('identity_agreement')}
              </AppText>
            </Touchable>
          </View>
        }
        cancel={t('cancel')}
        closeClick={page.close}
        maskClosable={false}
        sureClick={() => (hasTick ? setAgreed(true) : ToastUtil.showText(t('agree_identity_first')))}
      />
    </>
  );
}
