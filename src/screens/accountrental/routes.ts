import { comingSoon, page, type AnyParams } from '@/core/navigation/routes';

export const accountrentalRoutes = {
  '/OrderRentAccountDetail': page<AnyParams>(comingSoon),
  '/OrderRentAccountComplaint': page<AnyParams>(comingSoon, {
    title: '撤单投诉',
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/OrderRentAccountComplaintSec': page<AnyParams>(comingSoon, {
    title: '投诉描述',
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/OrderRentAccountReRent': page<AnyParams>(comingSoon, {
    title: '续租',
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/OrderRentAccounComplaintResult': page<AnyParams>(comingSoon, {
    title: '投诉结果',
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
  '/OrederRentAccountListSearch': page<AnyParams>(comingSoon, { headerShown: false }),
  '/HomeRentMarket': page<AnyParams>(comingSoon, { title: 'TAVRolin小时租' }),
  '/RentGoodsDetail': page<AnyParams>(comingSoon, {
    headerStyle: { backgroundColor: '#28292E' },
    headerTintColor: '#FFFFFF',
    headerTitleStyle: { fontSize: 17, fontWeight: '500', color: '#FFFFFF', marginLeft: 15 },
  }),
};
