import { screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import type { CashCoupon } from './api';
import MyCouponContainer from './MyCouponContainer';

const service = testService();

test('vouchers have no id, and equal ones show as often as the user has them', async () => {
  const coupon: CashCoupon = {
    Face: 5,
    MeetMoney: 100,
    VoucherName: '满减券',
    TreadType: ['购买'],
    EffectiveTime: '2027-01-01',
    Status: '未使用',
    IsAllType: true,
    UsedRange: null,
    OrderNum: '',
    OrderTreadType: 0,
  };
  service.before('Voucher/GetVoucherPages', () => reply({ PageResult: [coupon, coupon, coupon], TotalRecord: 3 }));
  const user = service.world.userByPhone(demoPhone);
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
  renderScreen(<MyCouponContainer />, { name: '/MyCouponContainer' });
  expect(await screen.findAllByText('满减券')).toHaveLength(3);
});
