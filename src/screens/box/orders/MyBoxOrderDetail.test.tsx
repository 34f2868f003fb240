import { fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { caseOrdersOf } from '@service/trade/cases/orders';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { CaseRole, ItemState } from '../api';
import MyBoxOrderDetail from './MyBoxOrderDetail';

const { world } = testService();

test('an order says what its buyer got for an item that wasn’t sent', async () => {
  stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', world.userByPhone(demoPhone).id) });
  const order = [...caseOrdersOf(world).values()].find(({ items }) =>
    items.some(({ state }) => state === ItemState.void),
  )!;
  renderScreen(<MyBoxOrderDetail />, { params: { orderId: order.num, roleType: CaseRole.buyer } });
  fireEvent.press(await screen.findByText('展开'));
  expect(await screen.findByText(`已作废 · 退款 ¥${(order.price / 100).toFixed(2)}`)).toBeOnTheScreen();
});
