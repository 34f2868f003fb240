import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { SignaturePadView } from '@/components/forms/SignaturePadView';
import { TickRow } from '@/components/forms/TickRow';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useColours } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { sendPaidOffers } from '@/trade/orders/offer';
import { getRentContract, signRentContract } from '../api';

/** What "/SignatureConfirmView" is opened with. */
export interface SignatureConfirmParams {
  orderInfo: { OrderId: string };
  /** The seconds that are left for the signature. */
  expireTime?: number;
}

/** In seconds, where the server names no time. */
const USUAL = 600;
/** The owner sends the Steam offer. */
const OWNER = 2;

/** "10:00". Long times have more minutes, no hours. */
export const convertSeconds = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** The renter signs the contract of a lease on credit by hand. Unsigned leases are cancelled. */
export default function SignatureConfirmView() {
  const { orderInfo, expireTime } = useParams('/SignatureConfirmView');
  const { OrderId } = orderInfo;
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const [signature, setSignature] = useState<string>();
  const [hasAgreed, setAgreed] = useState(false);
  const [openedAt] = useState(() => Date.now());

  const openOrder = () => {
    if (Router.getCurrentKey() === key)
      Router.getStackRefreshGoTo('/OrderRentDetail', { orderId: OrderId, roleType: 1, from: '' });
    else Router.close(key);
    emit('OrderRentDetailNoti');
  };
  const left = useCountdown({ inSeconds: Number(expireTime) || USUAL, since: openedAt }, () => {
    if (Router.getCurrentKey() === key) openOrder();
  });
  // The time may run out while the contract is being read.
  useOnReturn(() => void (Date.now() >= openedAt + (Number(expireTime) || USUAL) * 1000 && openOrder()));

  const sign = useAction(async (Sign: string) => {
    if (!hasAgreed) return ToastUtil.showText(t('rent_sign_agree_first'));
    const signed = await callApi(signRentContract, { OrderId, Sign });
    openOrder();
    if (!signed || Number(signed.SendOfferRole) === OWNER || !(signed.ServiceTime > signed.DeliveryTime))
      return undefined;
    // Goes on in the background. The order's page follows it.
    ToastUtil.showText(t('rent_signed'));
    void sendPaidOffers({ waiting: [OrderId], own: [], kind: 'rent', left: Promise.resolve() }).then(() =>
      emit('OrderRentDetailNoti'),
    );
    return undefined;
  });
  const openContract = useAction(async () => {
    const contract = await unlessLeft(callApi(getRentContract));
    if (!contract?.ContractUrl) throw emptyResponse();
    Router.navigate('/PDFViewer', { url: contract.ContractUrl, title: t('rent_contract_title') });
  });

  return (
    // A finger that signs must not scroll.
    <FormPage keyboardDismissMode="none" contentContainerStyle={{ padding: space.l, gap: space.m }}>
      <View
        style={{
          padding: space.l,
          gap: space.s,
          alignItems: 'center',
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        }}
      >
        <AppText align="center" style={{ lineHeight: 21 }}>
          {t('rent_sign_about')}
        </AppText>
        <View style={{ gap: space.s, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }}>
          <AppText tone="price" bold style={tabularNums}>
            {convertSeconds(left)}
          </AppText>
          <AppText tone="light">{t('rent_sign_in_time')}</AppText>
        </View>
      </View>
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
        <TickRow label={t('rent_sign_agree')} isOn={hasAgreed} onChange={setAgreed} />
        <Touchable onPress={() => void openContract.run()} style={{ minHeight: 40, justifyContent: 'center' }}>
          <AppText size="small" colour={colours.AgreementColor}>
            {t('rent_contract')}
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
