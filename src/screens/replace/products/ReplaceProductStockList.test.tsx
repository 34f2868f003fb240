import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { navigationRef, Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { ProductState } from '@/trade/furnace/products/records';
import { withdrawProducts } from './api';
import ProductBottomView from './ProductBottomView';
import { ReplaceProductStockList } from './ReplaceProductStockList';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const pass = (time = 600) => act(() => jest.advanceTimersByTimeAsync(time));

test('a product that is on sale already gets another price', async () => {
  const product = { Id: '7', State: ProductState.onSale, AssetId: '1', GoodsId: '2', SPName: 'AK-47', SellPrice: 12 };
  service.before('YunReplace/YunReplaceProductList', () => reply({ PageResult: [product] }));
  const push = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  jest.useFakeTimers();
  renderScreen(
    <>
      <ReplaceProductStockList isInFront />
      <ProductBottomView isFocused />
    </>,
  );
  await pass();
  fireEvent.press(screen.getByRole('checkbox', { name: 'AK-47' }));
  await pass();
  fireEvent.press(screen.getByRole('button', { name: '改价' }));
  await pass();
  expect(push).toHaveBeenCalledWith('/ProductPreSaleView', { data: [expect.objectContaining(product)], type: 3 });
  jest.useRealTimers();
});

test('a product in its cool-down goes on pre-sale, also where the server leaves out its 0 and “false”', async () => {
  const product = { Id: '7', AssetId: '1', GoodsId: '2', SPName: 'AK-47', RefPrice: 12 };
  service.before('YunReplace/YunReplaceProductList', () => reply({ PageResult: [product] }));
  service.before('YunReplace/YTHResultOneClickPrice', () => reply({ goodsPriceInfos: [{ Price: 13 }] }));
  signIn(user.id, { LanguageAutoKey: false });
  jest.useFakeTimers();
  renderScreen(
    <>
      <ReplaceProductStockList isInFront />
      <ProductBottomView isFocused />
    </>,
  );
  await pass();
  fireEvent.press(screen.getByRole('checkbox', { name: 'AK-47' }));
  await pass();
  fireEvent.press(screen.getByRole('button', { name: '预售' }));
  await pass();
  expect(screen.getByText(/预售价/)).toBeTruthy();
  jest.useRealTimers();
});

test('a search without a match says so, and can be taken back', async () => {
  const product = { Id: '7', State: ProductState.onSale, AssetId: '1', GoodsId: '2', SPName: 'AK-47' };
  service.before('YunReplace/YunReplaceProductList', ({ sent }) =>
    reply({ PageResult: (sent as { SPName: string }).SPName ? [] : [product] }),
  );
  jest
    .spyOn(Router, 'push')
    .mockImplementation((...[, params]) => (params as { onSearch: (word: string) => void }).onSearch('M4A4'));
  signIn(user.id, { LanguageAutoKey: false });
  jest.useFakeTimers();
  renderScreen(<ReplaceProductStockList isInFront />);
  await pass();
  fireEvent.press(screen.getByRole('button', { name: /搜索|输入/ }));
  await pass();
  expect(screen.getByText('没有符合条件的内容')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: '清除筛选' }));
  await pass();
  expect(screen.getByText('AK-47')).toBeTruthy();
  jest.useRealTimers();
});

/** Opens the list with two products, and selects both. What is taken out of them later has gone. */
async function selectTwo() {
  const products = ['7', '8'].map((Id) => ({ Id, AssetId: Id, GoodsId: '2', SPName: `AK-${Id}`, RefPrice: 12 }));
  service.before('YunReplace/YunReplaceProductList', () => reply({ PageResult: products }));
  jest.useFakeTimers();
  renderScreen(
    <>
      <ReplaceProductStockList isInFront />
      <ProductBottomView isFocused />
    </>,
  );
  await pass();
  for (const name of ['AK-7', 'AK-8']) fireEvent.press(screen.getByRole('checkbox', { name }));
  await pass();
  return products;
}

test('a product that has moved on meanwhile doesn’t keep the others from their pre-sale', async () => {
  const PUBLISH = 'YunReplace/YTHPublishPreGoods';
  service.before(PUBLISH, () => (service.count(PUBLISH) > 1 ? reply(true) : reply(null, 300201, '部分产物状态已变更')));
  signIn(user.id, { LanguageAutoKey: false });
  const products = await selectTwo();
  const prices = () => reply({ goodsPriceInfos: products.map(() => ({ Price: 13 })) });
  service.before('YunReplace/YTHResultOneClickPrice', prices);
  for (const _try of [1, 2]) {
    fireEvent.press(screen.getByRole('button', { name: '预售' }));
    await pass();
    if (products.length > 1) products.shift();
    fireEvent.press(screen.getByRole('button', { name: '确定' }));
    await pass(2000);
  }
  const sent = service.seen.filter(({ path }) => path === PUBLISH).map((each) => each.sent as { Results: object[] });
  expect(sent.map(({ Results }) => Results.length)).toEqual([2, 1]);
  jest.useRealTimers();
});

test('a product that was sold while its receiver is being chosen doesn’t keep the others from going to Steam', async () => {
  const { path } = withdrawProducts;
  service.before(path, () => (service.count(path) > 1 ? reply(true) : reply(null, 300201, '部分产物状态已变更')));
  const accounts = user.accounts.map(({ steamId, name }) => ({ SteamId: steamId, NickName: name }));
  signIn(user.id, {
    LanguageAutoKey: false,
    STEAMINFOLIST: accounts,
    STEAMINFO: accounts[0],
    RECEIVEGOODSSTEAMINFO: accounts[0],
  });
  const products = await selectTwo();
  for (const _try of [1, 2]) {
    fireEvent.press(screen.getByRole('button', { name: '收回' }));
    await pass();
    if (products.length > 1) products.shift();
    fireEvent.press(screen.getByRole('button', { name: '确定' }));
    await pass(2000);
  }
  const sent = service.seen.filter((each) => each.path === path).map((each) => each.sent);
  expect(sent).toMatchObject([{ ResultIds: ['7', '8'] }, { ResultIds: ['8'] }]);
  jest.useRealTimers();
});

test('what somebody is asked on tabs that a notice has opened above the same ones, they aren’t asked below again', async () => {
  signIn(user.id, { LanguageAutoKey: false, STEAMINFOLIST: [{ SteamId: '1', NickName: 'One' }] });
  await selectTwo();
  act(() => navigationRef.dispatch(StackActions.push('/Test')));
  await pass();
  fireEvent.press(screen.getAllByRole('checkbox', { name: 'AK-7' }).at(-1)!);
  await pass();
  fireEvent.press(screen.getAllByRole('button', { name: '收回' }).at(-1)!);
  await pass();
  const question = () => screen.queryByText('确定将所选产物收回至Steam账号吗？');
  expect(question()).toBeTruthy();
  act(() => navigationRef.dispatch(StackActions.pop()));
  await pass();
  expect(question()).toBeNull();
  // The bar tells again what is selected here.
  expect(screen.getByText(/ 2 \/ /)).toBeTruthy();
  jest.useRealTimers();
});
