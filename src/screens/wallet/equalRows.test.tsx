import { screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { scrollToEnd } from '@/testing/scrollToEnd';
import type { CashCoupon, MoneyFlowRecord } from './api';
import MyCouponContainer from './MyCouponContainer';
import MyWallet from './MyWallet';
import { signIn } from '@/testing/signIn';

const service = testService();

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
/** One of several requests that end together. */
const refund: MoneyFlowRecord = {
  SubType: '求购退回',
  CreateTime: '2026-12-01 10:00:00',
  ChangeMoney: '+10.00',
  Face: 0,
  SellType: 0,
  OrderType: 0,
  SerialNum: '',
  IsPreSale: false,
};

test.each([
  ['/MyCouponContainer', MyCouponContainer, 'Voucher/GetVoucherPages', coupon, '满减券'],
  ['/MyWallet', MyWallet, 'UserFundManage/GetUserMoneyFlowApp', refund, '求购退回'],
])('%s shows equal rows, which have no id, as often as there are', async (name, Page, path, row, shown) => {
  // Two on the first page, one on the next.
  service.before(path, ({ sent }) => {
    const { PageIndex, pagesIndex = PageIndex } = sent as Record<string, unknown>;
    return reply({ PageResult: Number(pagesIndex) === 1 ? [row, row] : [row], TotalRecord: 3 });
  });
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  renderScreen(<Page />, { name });
  expect(await screen.findAllByText(shown)).toHaveLength(2);
  scrollToEnd();
  await waitFor(() => expect(screen.getAllByText(shown)).toHaveLength(3));
});
