import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { ProductState } from '@/trade/furnace/products/records';
import { SellingAction } from './ProductBottomView';
import { ProductSellList } from './ProductSellList';
import { signIn } from '@/testing/signIn';

const service = testService();
/** The server lists products in these states. */
const answer = (...states: ProductState[]) =>
  service.before('YunReplace/YunReplaceProductList', () =>
    reply({ PageResult: states.map((State, at) => ({ Id: `${at}`, State, AssetId: `${at}`, SPName: `item ${at}` })) }),
  );
const pass = () => act(() => jest.advanceTimersByTimeAsync(2000));

afterEach(() => jest.useRealTimers());

test('a selected product that goes from pre-sale to sale leaves the others free to be selected', async () => {
  jest.useFakeTimers();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  answer(ProductState.preSale, ProductState.preSale);
  renderScreen(<ProductSellList state={-1} inputText="" isInFront />);
  await pass();
  fireEvent.press(screen.getByRole('checkbox', { name: 'item 0' }));
  answer(ProductState.onSale, ProductState.preSale);
  act(() => reload());
  await pass();
  expect(screen.getAllByRole('checkbox', { disabled: false, checked: false })).toHaveLength(2);
});

test('the form for other prices begins with those of now, also if another phone has set them', async () => {
  jest.useFakeTimers();
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const product = { Id: '7', State: ProductState.onSale, AssetId: '1', GoodsId: '2', SPName: 'AK-47' };
  const isPriced = (SellPrice: number) =>
    service.before('YunReplace/YunReplaceProductList', () => reply({ PageResult: [{ ...product, SellPrice }] }));
  isPriced(12);
  renderScreen(<ProductSellList state={-1} inputText="" isInFront />);
  await pass();
  fireEvent.press(screen.getByRole('checkbox', { name: 'AK-47' }));
  isPriced(15);
  act(() => emit('ProductClickBottomChangeNoti', { type: SellingAction.changePrice, state: '-1' }));
  await pass();
  const data = [expect.objectContaining({ Id: '7', SellPrice: 15 })];
  expect(push).toHaveBeenCalledWith('/ProductPreSaleView', { data, type: 3 });
});

test.each([
  ['one of them', [ProductState.inTrade, ProductState.onSale], ['1']],
  ['all of them', [ProductState.inTrade, ProductState.inTrade], undefined],
])('nobody is asked for other prices of what is sold by now: %s', async (_what, states, asked) => {
  jest.useFakeTimers();
  const push = jest.spyOn(Router, 'push').mockReset();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  answer(ProductState.onSale, ProductState.onSale);
  renderScreen(<ProductSellList state={-1} inputText="" isInFront />);
  await pass();
  for (const name of ['item 0', 'item 1']) fireEvent.press(screen.getByRole('checkbox', { name }));
  answer(...states);
  act(() => emit('ProductClickBottomChangeNoti', { type: SellingAction.changePrice, state: '-1' }));
  await pass();
  const data = asked?.map((Id) => expect.objectContaining({ Id }));
  expect(push.mock.calls).toEqual(data ? [['/ProductPreSaleView', { data, type: 3 }]] : []);
  expect(screen.getByRole('checkbox', { name: 'item 0', checked: false })).toBeTruthy();
});
