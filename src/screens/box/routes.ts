import { later, overlay, page, type AnyParams } from '@/shell/routes';

export const boxRoutes = {
  '/BoxHall': page<AnyParams>(later, { headerShown: false }),
  '/BoxCabinet': page<AnyParams>(later, { headerShown: false }),
  '/BoxOrder': page<AnyParams>(later, { headerShown: false }),
  '/BoxMasterCenter': page<AnyParams>(later, { headerShown: false }),
  '/RetrieveStyleView': overlay<AnyParams>(later),
  '/WeaponBoxManager': page<AnyParams>(later, { title: 'box_master_center_case_mgmt', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/WeaponBoxAddInventory': page<AnyParams>(later, { title: '添加库存', headerStyle: { backgroundColor: '#101b2b' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/DeliverBoxManager': page<AnyParams>(later, { title: '发货管理', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/InvoiceList': page<AnyParams>(later, { title: '确认令牌', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/BoxHallSearchList': page<AnyParams>(later, { headerStyle: { backgroundColor: 'rgb(8, 15, 26)' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/BoxSearch': page<AnyParams>(later, { headerShown: false }),
  '/BoxBond': page<AnyParams>(later, { title: 'box_master_center_deposit_mgmt', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/MyBoxOrderContainer': page<AnyParams>(later, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/MyBoxOrderDetail': page<AnyParams>(later, { login: true, headerStyle: { backgroundColor: '#060F1B' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/MyBoxOpeningView': page<AnyParams>(later, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/OpeningBoxDetails': page<AnyParams>(later, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/WeaponCaseDetail': page<AnyParams>(later, { headerShown: false, statusBarStyle: 'light' }),
  '/WeaponCaseOwnerContainer': page<AnyParams>(later, { headerShown: false, statusBarStyle: 'light' }),
  '/BuyCaseSuccess': page<AnyParams>(later, { headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'white', statusBarStyle: 'light' }),
};
