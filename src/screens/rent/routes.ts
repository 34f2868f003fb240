import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const rentRoutes = {
  '/SubletChangePrice': overlay<AnyParams>(comingSoon),
  '/RentMoreDialogView': overlay<AnyParams>(comingSoon),
  '/RentMoreDayDialogView': overlay<AnyParams>(comingSoon),
  '/ShelfRentTransferGoodsView': page<AnyParams>(comingSoon),
  '/ConfirmTransferOrder': page<AnyParams>(comingSoon, { title: 'sy_confirmorder', login: true, headerShown: false }),
  '/ConfirmRentOrder': page<AnyParams>(comingSoon, { title: 'sy_confirmorder', login: true, headerShown: false }),
  '/SignatureConfirmView': page<AnyParams>(comingSoon, { title: '签名确认' }),
  '/FreeDepositPage': page<AnyParams>(comingSoon, {
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/FreeDepositSKU': page<AnyParams>(comingSoon, {
    title: 'ZEL',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
    headerTintColor: 'white',
    headerTitleStyle: { color: 'white' },
  }),
  '/FreeDepositCenter': page<AnyParams>(comingSoon),
};
