import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { loginByPhone } from '@/core/api/login';
import { getPnCode } from '@/core/api/sharing';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { reload, reloadFront } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { canPublish, isCooling } from '@service/trade/stock';
import { demoPhone, type Asset } from '@service/world';
import { getSellerRentOrders, getSelfTransfers, type OwnListing } from './api';
import Sell from './Sell';
import SellBottomSelectView from './SellBottomSelectView';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const LIST = 'Goods/GetSelfSellGoods';
const OFF = 'UserStock/DelistingGoodsV2';

/** Three identical items, at one price. */
function offerHeap(): readonly Asset[] {
  const free = user.accounts
    .flatMap(({ inventory }) => [...inventory])
    .filter(
      (asset) =>
        asset.type.game === '730' && !asset.type.wear && !asset.charm && canPublish(asset) && !isCooling(asset),
    );
  const alike = (one: Asset) => free.filter(({ type, account }) => type === one.type && account === one.account);
  const heap = alike(free.find((asset) => alike(asset).length > 2)!).slice(0, 3);
  for (const asset of heap)
    world.offer(asset, 'sale', {
      price: 12_345,
      deposit: 0,
      listedAt: Date.now(),
      note: '',
      bargain: false,
      secret: false,
    });
  return heap;
}

beforeEach(async () => {
  const login = { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) };
  await completeLogin(await callApi(loginByPhone, login), true);
  stored.change({ SellShowMergeKey: true, SellLastSelectIndexKey: 0 });
});

async function open() {
  renderScreen(
    <>
      <Sell />
      <SellBottomSelectView isFocused />
    </>,
  );
  return screen.findAllByRole('checkbox');
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('of a merged row, only the chosen items get a new price', async () => {
  const heap = offerHeap();
  const [row] = await open();
  fireEvent.press(row!);
  expect(screen.getByText(/ 3 \/ /)).toBeTruthy();
  press(t('count_less'));
  const opened = jest.spyOn(Router, 'push').mockImplementation();
  press(t('os_change_price'));
  const [route, params] = opened.mock.calls[0] as unknown as [string, { editData: OwnListing[]; editPrice: boolean }];
  expect([route, params.editPrice]).toEqual(['/RentAndSaleListView', true]);
  const chosen = params.editData.flatMap(({ Items }) => Items.map(({ AssetId }) => AssetId));
  expect(chosen).toHaveLength(2);
  expect(heap.map(({ id }) => id)).toEqual(expect.arrayContaining(chosen));
  opened.mockRestore();
});

test('says what couldn’t be taken off sale, and loads the list again', async () => {
  const [first] = await open();
  fireEvent.press(first!);
  const before = service.count(LIST);
  const results = [
    { StockId: '1', Success: true },
    { StockId: '2', Success: false, Error: '该饰品已有买家下单' },
  ];
  service.before(OFF, () => reply({ Status: 'Finished', Results: results }));
  press(t('os_off_shelf'));
  press(t('sure'));
  await screen.findByText(/该饰品已有买家下单/);
  expect(screen.getByText(new RegExp(t('off_shelf_partly', { done: 1, failed: 1 })))).toBeTruthy();
  await waitFor(() => expect(service.count(LIST)).toBeGreaterThan(before));
  service.before(OFF, undefined);
});

test('a refused request changes nothing: the selection stays for another try', async () => {
  const [first] = await open();
  fireEvent.press(first!);
  service.before(OFF, () => reply(null, 500, '服务器繁忙'));
  press(t('os_off_shelf'));
  press(t('sure'));
  await screen.findByText('服务器繁忙');
  expect(screen.getByText(t('os_change_price'))).toBeTruthy();
  service.before(OFF, undefined);
  await act(async () => undefined);
});

type Choose = (rows: readonly ReturnType<typeof screen.getByRole>[]) => void;
test.each<[which: string, first: Choose, next: Choose]>([
  ['the next one', (rows) => fireEvent.press(rows.at(-2)!), (rows) => fireEvent.press(rows.at(-1)!)],
  [
    'another item of its row',
    ([heap]) => {
      fireEvent.press(heap!);
      press(t('count_less'));
    },
    () => press(t('count_more')),
  ],
])('while one is taken off sale, %s can be, too', async (_which, ...choices) => {
  const rows = await open();
  const taken: string[][] = [];
  let end = () => undefined as void;
  const ended = new Promise<void>((resolve) => (end = resolve));
  service.before(OFF, async ({ sent }) => {
    taken.push((sent as { StockIds: string[] }).StockIds);
    await ended;
    return reply(null, 500, '服务器繁忙');
  });
  for (const choose of choices) {
    choose(rows);
    press(t('os_off_shelf'));
    press(t('sure'));
    await act(async () => undefined);
  }
  end();
  await waitFor(() => expect(taken).toEqual([expect.any(Array), [expect.any(String)]]));
  expect(taken[0]).not.toContain(taken[1]![0]);
  service.before(OFF, undefined);
});

test('who takes one off sale twice reads that the first request is under way', async () => {
  const [row] = await open();
  service.before(OFF, () => new Promise(() => undefined));
  fireEvent.press(row!);
  press(t('os_off_shelf'));
  press(t('sure'));
  await act(() => pause(1100));
  press(t('os_off_shelf'));
  await screen.findByText(t('still_waiting'));
  service.before(OFF, undefined);
});

test('of two private listings that are shared, the code of the later one shows', async () => {
  await open();
  fireEvent.press(screen.getByRole('tab', { name: t('os_private_page') }));
  const answers: (() => void)[] = [];
  service.before(getPnCode.path, async () => {
    const code = `code ${answers.length}`;
    await new Promise<void>((answer) => answers.push(answer));
    return reply({ PnCode: code });
  });
  const buttons = await screen.findAllByRole('button', { name: t('sale_share_url') });
  for (const [before, button] of buttons.slice(0, 2).entries()) {
    fireEvent.press(button);
    await waitFor(() => expect(answers).toHaveLength(before + 1));
  }
  answers.forEach((answer) => answer());
  expect(await screen.findByText(/code \d/)).toHaveTextContent(/code 1/);
});

test('a shop that has closed by itself shows so once the user is back', async () => {
  await open();
  const isOpen = () => screen.getByRole('switch', { name: t('shop_online') }).props.accessibilityState as object;
  await waitFor(() => expect(isOpen()).toEqual({ checked: true }));
  await act(() => pause(1100));
  world.openShop(user, false);
  await act(reloadFront);
  await waitFor(() => expect(isOpen()).toEqual({ checked: false }));
  world.openShop(user, true);
});

test('of what is for rent, only what is with no renter is taken off', async () => {
  await open();
  fireEvent.press(screen.getByRole('tab', { name: t('sell_rent') }));
  expect((await screen.findAllByText(t('os_in_rent'))).length).toBeGreaterThan(0);
  const rows = screen.getAllByRole('checkbox');
  rows.forEach((row) => fireEvent.press(row));
  service.seen = [];
  press(t('os_off_shelf'));
  press(t('sure'));
  await waitFor(() => expect(service.count(OFF)).toBe(1));
  const { StockIds } = service.seen.find(({ path }) => path === OFF)!.sent as { StockIds: string[] };
  const free = [...world.listings.values()].filter(
    ({ seller, trade, state, asset }) =>
      seller === user && trade === 'rent' && state === 'live' && asset.tradableAt <= Date.now(),
  );
  expect([...StockIds].sort()).toEqual(free.map(({ asset }) => asset.stockId).sort());
  expect(rows.length).toBeGreaterThan(free.length);
});

test('the sublet of a rented-out item is edited with all its terms', async () => {
  await open();
  fireEvent.press(screen.getByRole('tab', { name: t('sell_rent') }));
  fireEvent.press(await screen.findByRole('tab', { name: new RegExp(`^${t('os_rented_out')}`) }));
  // Some can't be selected.
  for (const row of await screen.findAllByRole('checkbox')) fireEvent.press(row);
  const opened = jest.spyOn(Router, 'push').mockImplementation();
  press(t('edit_sublease'));
  const editData = expect.arrayContaining([expect.objectContaining({ ProgressStatus: 5 })]) as object[];
  expect(opened).toHaveBeenCalledWith('/RentAndSaleListView', expect.objectContaining({ editData, editPrice: true }));
  opened.mockRestore();
});

test('a lease that is offered meanwhile isn’t offered again', async () => {
  const orders = ['1', '2'].map((id) => ({
    OrderId: id,
    AssetId: id,
    Status: 3,
    ProgressStatus: 5,
    TransferGoodsNum: '',
  }));
  service.before(getSellerRentOrders.path, () => reply({ PageResult: orders, TotalRecord: 2 }));
  await open();
  fireEvent.press(screen.getByRole('tab', { name: t('sell_rent') }));
  fireEvent.press(await screen.findByRole('tab', { name: new RegExp(`^${t('os_rented_out')}`) }));
  for (const row of await screen.findAllByRole('checkbox')) fireEvent.press(row);
  expect(screen.getByText(/ 2 \/ /)).toBeTruthy();
  orders[0]!.TransferGoodsNum = '7';
  act(() => reload());
  await screen.findByText(/ 1 \/ /);
  service.before(getSellerRentOrders.path, undefined);
});

test('each lease that is offered stands alone, also one without a number, and with rows merged elsewhere', async () => {
  stored.set('RentOutShowMergeKey', true);
  service.before(getSelfTransfers.path, ({ sent }) => {
    const { ShowType } = sent as { ShowType: number };
    const rows = ['1', '2', '3'].map((AssetId) => ({ AssetId, GoodsName: 'AK-47', SellPrice: 5, GoodsNum: '' }));
    return reply({ PageResult: ShowType ? rows.slice(0, 1) : rows });
  });
  await open();
  fireEvent.press(screen.getByRole('tab', { name: t('sell_rent') }));
  fireEvent.press(await screen.findByRole('tab', { name: t('os_Transfer_page') }));
  await screen.findAllByText('AK-47');
  const rows = screen.getAllByRole('checkbox', { name: 'AK-47' });
  expect(rows).toHaveLength(3);
  fireEvent.press(rows[0]!);
  expect(screen.getAllByRole('checkbox', { name: 'AK-47', checked: true })).toHaveLength(1);
  service.before(getSelfTransfers.path, undefined);
  stored.set('RentOutShowMergeKey', false);
});
