import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const rentRoutes = {
  '/SubletChangePrice': overlay<AnyParams>(later),
  '/RentMoreDialogView': overlay<AnyParams>(later),
  '/RentMoreDayDialogView': overlay<AnyParams>(later),
  '/ShelfRentTransferGoodsView': page<AnyParams>(later),
  '/ConfirmTransferOrder': page<AnyParams>(later, { title: 'sy_confirmorder', login: true, headerShown: false }),
  '/ConfirmRentOrder': page<AnyParams>(later, { title: 'sy_confirmorder', login: true, headerShown: false }),
  '/SignatureConfirmView': page<AnyParams>(later, { title: '签名确认' }),
  '/PDFViewer': page<AnyParams>(later),
  '/FreeDepositPage': page<AnyParams>(later, { headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/FreeDepositSKU': page<AnyParams>(later, { title: 'ZEL', headerTransparent: true, headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' }, headerTintColor: 'white', headerTitleStyle: { color: 'white' } }),
  '/FreeDepositCenter': page<AnyParams>(later),
};
