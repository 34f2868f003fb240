import { page } from '@/core/navigation/routes';
import { DarkThemeColors, type Colours } from '@/core/theme/colours';
import type { RentalListParams } from './OrederRentAccountList';
import type { RentAccountConfirmParams } from './OrderRentAccountReRent';
import type { RentAccountDetailParams } from './OrderRentAccountDetail';
import type { RentComplaintParams } from './OrderRentAccountComplaint';
import type { RentComplaintFormParams } from './OrderRentAccountComplaintSec';
import type { RentComplaintResultParams } from './OrderRentAccounComplaintResult';
import type { RentGoodsDetailParams } from './RentGoodsDetail';

const plainHeader = { headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' } };

/** The page of an account is dark in both themes. */
const colours: Colours = { ...DarkThemeColors, BackGroundColor: '#28292E', ItemBackGroundColor: '#313339' };

export const accountrentalRoutes = {
  '/OrderRentAccountDetail': page<RentAccountDetailParams>(() => import('./OrderRentAccountDetail'), {
    title: 'title_order',
    restorable: true,
  }),
  '/OrderRentAccountComplaint': page<RentComplaintParams>(() => import('./OrderRentAccountComplaint'), {
    title: 'ra_complain',
    ...plainHeader,
  }),
  '/OrderRentAccountComplaintSec': page<RentComplaintFormParams>(() => import('./OrderRentAccountComplaintSec'), {
    title: 'ra_complaint_details',
    ...plainHeader,
  }),
  '/OrderRentAccountReRent': page<RentAccountConfirmParams>(() => import('./OrderRentAccountReRent'), {
    title: 'renewal_of_lease',
    ...plainHeader,
  }),
  '/OrderRentAccounComplaintResult': page<RentComplaintResultParams>(() => import('./OrderRentAccounComplaintResult'), {
    title: 'ra_complaint_result',
    ...plainHeader,
  }),
  '/OrederRentAccountListSearch': page(() => import('./OrederRentAccountListSearch'), { headerShown: false }),
  /** Opened by the page of rent orders, as one of its tabs. */
  '/OrederRentAccountList': page<RentalListParams>(() => import('./OrederRentAccountList'), { restorable: true }),
  '/HomeRentMarket': page(() => import('./HomeRentMarket'), { title: 'ra_market' }),
  '/RentGoodsDetail': page<RentGoodsDetailParams>(() => import('./RentGoodsDetail'), {
    headerStyle: { backgroundColor: '#28292E' },
    headerTintColor: '#FFFFFF',
    headerTitleStyle: { fontSize: 17, fontWeight: '500', color: '#FFFFFF', marginLeft: 15 },
    statusBarStyle: 'light',
    colours,
    restorable: true,
  }),
};
