import type { ComponentType } from 'react';
import { Boundary } from '@/components/states/Boundary';
import { OrderDefaultRentDialog } from '@/screens/home/OrderDefaultRentDialog';
import { GuideOverApp } from './AppDescScrollview';
import { AccountLockTip } from '@/screens/login/AccountLockTip';
import { LocalMessages } from './LocalMessages';
import { OfferCards } from '@/shell/overlays/offers/OfferCards';
import { RepaymentToast } from './RepaymentToast';
import { ShareDialogs } from '@/shell/overlays/sharing/ShareDialogs';
import { AppUpdateModal } from '@/trade/update/AppUpdateModal';

const UpdateAtStart = () => <AppUpdateModal from="Home" />;

/**
 * The layers over every screen, from the lowest to the highest: overdue rental, share-code dialogs, offer cards, account-lock notice,
 * formula cart, update, guide, repayment alert, text messages of the local service. Each shows itself when its event comes. Whoever builds one adds it here.
 */
const layers: ComponentType[] = [
  OrderDefaultRentDialog,
  ShareDialogs,
  OfferCards,
  AccountLockTip,
  UpdateAtStart,
  GuideOverApp,
  RepaymentToast,
  LocalMessages,
];

export const Overlays = () =>
  layers.map((Layer, index) => (
    <Boundary key={index} isLayer>
      <Layer />
    </Boundary>
  ));
