import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { SignaturePage } from '@/components/forms/SignaturePage';
import { AppText } from '@/components/text/AppText';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useOnReturn } from '@/core/navigation/useOnReturn';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useAction, useQuickAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { corner, space, tabularNums } from '@/core/theme/design';
import { useColours } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import { reload } from '@/core/net/reload';
import { getContractState, type ContractState } from '@/trade/leases/api';
import { sendPaidOffers } from '@/trade/orders/offer';
import { getRentContract, signRentContract } from '../api';

/** Parameters of "/SignatureConfirmView". */
export interface SignatureConfirmParams {
  orderInfo: { OrderId: string };
  /** The seconds that are left to sign. */
  expireTime?: number;
}

/** The default time to sign, in seconds. */
const USUAL = 600;

/** Whether the contract needs no signature any more. It only needs one while the field is `true`. */
const isSigned = (state: ContractState | null | undefined): boolean =>
  !!state && state.WaitSignRentBrokerageContract !== true;

/** Formats seconds as "10:00". Times over an hour show more minutes, no hours. */
const convertSeconds = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** The renter signs the contract of a lease on credit by hand. A lease that isn't signed in time is cancelled. */
export default function SignatureConfirmView() {
  const { orderInfo, expireTime } = useParams('/SignatureConfirmView');
  const { OrderId } = orderInfo;
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const [openedAt] = useState(() => Date.now());

  const openOrder = () => {
    page.replace('/OrderRentDetail', { orderId: OrderId, roleType: 1 });
    reload();
  };
  const left = useCountdown({ inSeconds: Number(expireTime) || USUAL, since: openedAt }, () => {
    if (page.isInFront()) openOrder();
  });
  // The time may run out while the user reads the contract on another screen.
  useOnReturn(() => void (Date.now() >= openedAt + (Number(expireTime) || USUAL) * 1000 && openOrder()));

  // The contract may be signed on another device, or the lease may be cancelled.
  const contract = useApiQuery(getContractState, { orderId: OrderId }, { quiet: true, fresh: true });
  const isSettled = isSigned(contract.data);
  const leave = useEffectEvent(openOrder);
  useEffect(() => void (isSettled && leave()), [isSettled]);

  const hasArrived = async () => isSigned(await callApi(getContractState, { orderId: OrderId }, { quiet: true }));
  const sign = useAction(async (Sign: string) => {
    const signed = await callApi(signRentContract, { OrderId, Sign }, { ifUnanswered: openOrder, hasArrived });
    openOrder();
    // Servers may leave out a 0, for the role or for the end of the cool-down.
    const { SendOfferRole = 0, ServiceTime = 0, DeliveryTime = 0 } = signed ?? {};
    if (SendOfferRole > 1 || ServiceTime <= DeliveryTime) return undefined;
    // The Steam offer is sent in the background, and the order's page shows its state.
    ToastUtil.showText(t('rent_signed'));
    void sendPaidOffers({ waiting: [OrderId], kind: 'rent', left: Promise.resolve() });
    return undefined;
  });
  const openContract = useQuickAction(async () => {
    const text = await ToastUtil.showLoading(callApi(getRentContract));
    if (!text?.ContractUrl) throw emptyResponse();
    page.navigate('/PDFViewer', { url: text.ContractUrl, title: t('rent_contract_title') });
  });

  return (
    <SignaturePage
      consent={t('rent_sign_agree')}
      contract={{ title: t('rent_contract'), onOpen: () => void openContract.run() }}
      agreeFirst={t('rent_sign_agree_first')}
      isBusy={sign.isBusy}
      onSign={(picture) => void sign.run(picture)}
    >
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
        <View
          style={{
            gap: space.s,
            flexDirection: 'row',
            flexWrap: 'wrap',
            alignItems: 'baseline',
            justifyContent: 'center',
          }}
        >
          <AppText tone="price" bold style={tabularNums}>
            {convertSeconds(left)}
          </AppText>
          <AppText tone="light">{t('rent_sign_in_time')}</AppText>
        </View>
      </View>
    </SignaturePage>
  );
}
