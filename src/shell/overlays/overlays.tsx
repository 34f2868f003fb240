import type { ComponentType } from 'react';
import { Boundary } from '@/components/states/Boundary';
import { Questions } from '@/components/overlays/Questions';
import { OrderDefaultRentDialog } from '@/screens/home/OrderDefaultRentDialog';
import { GuideOverApp } from './AppDescScrollview';
import { AccountLockTip } from '@/screens/login/AccountLockTip';
import { LocalMessages } from './LocalMessages';
import { OfferCards } from '@/shell/overlays/offers/OfferCards';
import { RepaymentToast } from './RepaymentToast';
import { ShareDialogs } from '@/shell/overlays/sharing/ShareDialogs';
import { AppUpdateModal } from '@/trade/update/AppUpdateModal';

const UpdateAtStart = () => <AppUpdateModal from="Home" />;

/** The components above all screens, with the topmost one last. Each decides itself when it is visible. */
const layers: ComponentType[] = [
  OrderDefaultRentDialog,
  ShareDialogs,
  OfferCards,
  AccountLockTip,
  UpdateAtStart,
  GuideOverApp,
  Questions,
  RepaymentToast,
  LocalMessages,
];

export const Overlays = () =>
  layers.map((Layer, index) => (
    <Boundary key={index} isLayer>
      <Layer />
    </Boundary>
  ));
