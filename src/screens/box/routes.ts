import { comingSoon, overlay, page, type AnyParams } from '@/core/navigation/routes';

export const boxRoutes = {
  '/BoxHall': page<AnyParams>(comingSoon, { headerShown: false }),
  '/BoxCabinet': page<AnyParams>(comingSoon, { headerShown: false }),
  '/BoxOrder': page<AnyParams>(comingSoon, { headerShown: false }),
  '/BoxMasterCenter': page<AnyParams>(comingSoon, { headerShown: false }),
  '/RetrieveStyleView': overlay<AnyParams>(comingSoon),
  '/WeaponBoxManager': page<AnyParams>(comingSoon, { title: 'box_master_center_case_mgmt', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/WeaponBoxAddInventory': page<AnyParams>(comingSoon, { title: '添加库存', headerStyle: { backgroundColor: '#101b2b' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/DeliverBoxManager': page<AnyParams>(comingSoon, { title: '发货管理', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/InvoiceList': page<AnyParams>(comingSoon, { title: '确认令牌', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/BoxHallSearchList': page<AnyParams>(comingSoon, { headerStyle: { backgroundColor: 'rgb(8, 15, 26)' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/BoxSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/BoxBond': page<AnyParams>(comingSoon, { title: 'box_master_center_deposit_mgmt', headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/MyBoxOrderContainer': page<AnyParams>(comingSoon, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/MyBoxOrderDetail': page<AnyParams>(comingSoon, { login: true, headerStyle: { backgroundColor: '#060F1B' }, headerTintColor: 'rgba(255, 255, 255, 0.8)', headerTitleStyle: { color: 'rgba(255, 255, 255, 0.8)' }, statusBarStyle: 'light' }),
  '/MyBoxOpeningView': page<AnyParams>(comingSoon, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/OpeningBoxDetails': page<AnyParams>(comingSoon, { login: true, headerShown: false, statusBarStyle: 'light' }),
  '/WeaponCaseDetail': page<AnyParams>(comingSoon, { headerShown: false, statusBarStyle: 'light' }),
  '/WeaponCaseOwnerContainer': page<AnyParams>(comingSoon, { headerShown: false, statusBarStyle: 'light' }),
  '/BuyCaseSuccess': page<AnyParams>(comingSoon, { headerTransparent: true, headerStyle: { backgroundColor: 'transparent' }, headerTintColor: 'white', statusBarStyle: 'light' }),
};
