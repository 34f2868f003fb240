import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOrdersOf } from '@service/trade/cases/orders';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { CaseOrderState, CaseRole, ItemState } from '../api';
import MyBoxOrderDetail from './MyBoxOrderDetail';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;

test('an order says which item wasn’t sent', async () => {
  signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const order = [...caseOrdersOf(world).values()].find(({ items }) =>
    items.some(({ state }) => state === ItemState.void),
  )!;
  renderScreen(<MyBoxOrderDetail />, { params: { orderId: order.num, roleType: CaseRole.buyer } });
  fireEvent.press(await screen.findByText('展开'));
  expect(await screen.findByText('已作废')).toBeOnTheScreen();
});

test.each([undefined, 0, ItemState.protected])(
  'an item in stage %s shows how long Steam protects it',
  async (Status) => {
    signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
    const Results = [{ ID: '1', SPName: 'AK-47', Status, RemainingTime: 3 * 86_400 }];
    service.before('OpenBox/MyOrderDetail', () => reply({ OrderNum: '1', Status: CaseOrderState.completed, Results }));
    renderScreen(<MyBoxOrderDetail />, { params: { orderId: '1', roleType: CaseRole.buyer } });
    fireEvent.press(await screen.findByText('展开'));
    expect(await screen.findByText('3天')).toBeOnTheScreen();
  },
);

test('an unpaid order can be paid, also where the server leaves out its 0', async () => {
  signIn(world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('OpenBox/MyOrderDetail', () => reply({ OrderNum: '1', TotalMoney: 20, RemainingTime: 300 }));
  renderScreen(<MyBoxOrderDetail />, { params: { orderId: '1', roleType: CaseRole.buyer } });
  expect(await screen.findByRole('button', { name: '立即支付' })).toBeOnTheScreen();
});
