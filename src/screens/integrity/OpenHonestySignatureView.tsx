import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { SignaturePadView } from '@/components/forms/SignaturePadView';
import { TickRow } from '@/components/forms/TickRow';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { carryOut } from '@/trade/payment/movements';
import { getIntegrityContract, signIntegrity } from './api';

/** The trust programme's contract, signed by hand. */
export default function OpenHonestySignatureView() {
  const { from } = useParams('/OpenHonestySignatureView') ?? {};
  const t = useTexts();
  const [signature, setSignature] = useState<string>();
  const [hasAgreed, setAgreed] = useState(false);

  const sign = useAction(async (Sign: string) => {
    if (!hasAgreed) return ToastUtil.showText(t('integrity_agree_first'));
    await unlessLeft(carryOut(signIntegrity, { Sign }));
    Router.replace('/OpenHonestyResultView', { from });
  });
  const openContract = useAction(async () => {
    const { UserContractUrl: url } = await unlessLeft(callApi(getIntegrityContract));
    Router.navigate('/PDFViewer', { url, title: t('integrity_contract_title') });
  });
  return (
    // A finger that signs must not scroll.
    <FormPage keyboardDismissMode="none" contentContainerStyle={{ padding: space.l, gap: space.m }}>
      <AppText style={{ lineHeight: 21 }}>{t('integrity_sign_about')}</AppText>
      <SignaturePadView
        currentSignature={setSignature}
        saveSignature={(picture) => {
          setSignature(picture);
          void sign.run(picture);
        }}
      />
      <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
        {t('signature_tip')}
      </AppText>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}>
        <TickRow label={t('integrity_sign_agree')} isOn={hasAgreed} onChange={setAgreed} />
        <Touchable onPress={() => void openContract.run()} style={{ minHeight: 40, justifyContent: 'center' }}>
          <AppText size="small" tone="theme">
            {t('integrity_contract')}
          </AppText>
        </Touchable>
      </View>
      <Button
        title={t('sy_save')}
        height={48}
        isDisabled={!signature}
        isBusy={sign.isBusy}
        onPress={() => signature && void sign.run(signature)}
      />
    </FormPage>
  );
}
