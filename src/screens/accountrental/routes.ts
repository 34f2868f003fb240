import { later, page, type AnyParams } from '@/shell/routes';

export const accountrentalRoutes = {
  '/OrderRentAccountDetail': page<AnyParams>(later),
  '/OrderRentAccountComplaint': page<AnyParams>(later, { title: '撤单投诉', headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/OrderRentAccountComplaintSec': page<AnyParams>(later, { title: '投诉描述', headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/OrderRentAccountReRent': page<AnyParams>(later, { title: '续租', headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/OrderRentAccounComplaintResult': page<AnyParams>(later, { title: '投诉结果', headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } }),
  '/OrederRentAccountListSearch': page<AnyParams>(later, { headerShown: false }),
  '/HomeRentMarket': page<AnyParams>(later, { title: 'TAVRolin小时租' }),
  '/RentGoodsDetail': page<AnyParams>(later, { headerStyle: { backgroundColor: '#28292E' }, headerTintColor: '#FFFFFF', headerTitleStyle: { fontSize: 17, fontWeight: '500', color: '#FFFFFF', marginLeft: 15 } }),
};
