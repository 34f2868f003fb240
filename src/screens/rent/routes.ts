import { overlay, page } from '@/core/navigation/routes';
import type { ConfirmRentParams } from './confirm/params';
import type { SignatureConfirmParams } from './confirm/SignatureConfirmView';
import type { FreeDepositSKUParams } from './free/FreeDepositSKU';
import type { SubletPriceParams } from './letting/SubletChangePrice';
import type { ConfirmTransferParams } from './transfer/ConfirmTransferOrder';
import type { ShelfTransferParams } from './transfer/ShelfRentTransferGoodsView';

const login = true;
const headerShown = false;
/** A swipe over the calendar or the signature mustn't close the screen, which would also lose typed prices. */
const gestureEnabled = false;

export const rentRoutes = {
  '/SubletChangePrice': overlay<SubletPriceParams>(() => import('./letting/SubletChangePrice'), { login }),
  '/ShelfRentTransferGoodsView': page<ShelfTransferParams | undefined>(
    () => import('./transfer/ShelfRentTransferGoodsView'),
    { login, gestureEnabled },
  ),
  '/ConfirmTransferOrder': page<ConfirmTransferParams>(() => import('./transfer/ConfirmTransferOrder'), {
    title: 'sy_confirmorder',
    login,
    headerShown,
    gestureEnabled,
  }),
  '/ConfirmRentOrder': page<ConfirmRentParams>(() => import('./confirm/ConfirmRentOrder'), {
    title: 'sy_confirmorder',
    login,
    headerShown,
    gestureEnabled,
  }),
  '/SignatureConfirmView': page<SignatureConfirmParams>(() => import('./confirm/SignatureConfirmView'), {
    title: 'rent_sign_title',
    login,
    gestureEnabled,
  }),
  '/FreeDepositPage': page(() => import('./free/FreeDepositPage'), { headerShown }),
  '/FreeDepositSKU': page<FreeDepositSKUParams>(() => import('./free/FreeDepositSKU'), {
    headerShown,
    statusBarStyle: 'light',
    restorable: true,
  }),
  '/FreeDepositCenter': page(() => import('./quota/FreeDepositCenter'), { login, headerShown }),
  '/AddedService': page(() => import('./letting/AddedService'), { title: 'title_added_services', login }),
};
