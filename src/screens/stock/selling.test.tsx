import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { loginByPhone } from '@/core/api/login';
import { getStockStatistics, queryStock, type StockItem } from '@/core/api/stock';
import { emit, listen, type SelectBarNotice, type StockCommand } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { frontPage } from '@/core/navigation/page';
import { hasEntered } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { renderScreen, TestScreen } from '@/testing/renderScreen';
import type { MergeGoodsDetailParams } from '@/trade/stock/shelving';
import { reload } from '@/core/net/reload';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { queryMissingBasePrices, saveBasePriceOfAll } from './api';
import { MOST_COLUMNS } from './filters';
import RiseAndFallEditPrice from './RiseAndFallEditPrice';
import { RiseAndFallListView } from './RiseAndFallListView';
import StockBottomSelectView from './StockBottomSelectView';
import { refreshFromSteam } from './steamRefresh';
import StockContainer from './StockContainer';
import { useStockSelection } from './useStockSelection';

const service = testService();
const user = service.world.userByPhone(demoPhone);
beforeEach(async () => {
  const login = { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) };
  await completeLogin(await callApi(loginByPhone, login), true);
});

test('who isn’t certified is asked first, and can go on all the same', () => {
  stored.set('USERINFO', { ...stored.get('USERINFO')!, CardCert: false });
  const commands: StockCommand[] = [];
  const unlisten = listen('StockBottomEventNoti', (command) => void commands.push(command));
  renderScreen(<StockBottomSelectView isFocused />);
  act(() => emit('StockSelectBottomChangeNoti', { selectDataNum: 1, totalNum: '7' }));
  expect(screen.queryByText(t('pack_for_sale'))).toBeNull();
  fireEvent.press(screen.getByText(t('put_on_shelves')));
  expect(commands).toEqual([]);
  fireEvent.press(screen.getByText(t('continue_to_release')));
  expect(commands).toEqual(['4']);
  act(() => emit('StockSelectBottomChangeNoti', {}));
  expect(screen.queryByText(t('put_on_shelves'))).toBeNull();
  // The question goes with what it was about.
  act(() => emit('StockSelectBottomChangeNoti', { selectDataNum: 1 }));
  fireEvent.press(screen.getByText(t('put_on_shelves')));
  act(() => emit('StockSelectBottomChangeNoti', {}));
  act(() => emit('StockSelectBottomChangeNoti', { selectDataNum: 1 }));
  expect(screen.queryByText(t('continue_to_release'))).toBeNull();
  unlisten();
});

test('a push renews the rows, and what is still there stays selected', async () => {
  let notice: SelectBarNotice = {};
  const unlisten = listen('StockSelectBottomChangeNoti', (next) => void (notice = next));
  renderScreen(<StockContainer />);
  const [first, second] = await screen.findAllByRole('checkbox');
  fireEvent.press(first!);
  fireEvent.press(second!);
  expect(notice.selectDataNum).toBe(2);
  const { steamId } = user.accounts.find((each) => each.steamId === stored.get('STEAMINFO')!.SteamId)!;
  const sold = service.world.accounts.get(steamId)!;
  const name = first!.props.accessibilityLabel as string;
  const gone = [...sold.inventory].filter(({ type }) => type.name.includes(name)).at(-1)!;
  service.world.give(gone, service.world.traders[0]!.accounts[0]!);
  act(() => reload());
  await waitFor(() => expect(notice.selectDataNum).toBe(1));
  act(() => emit('StockBottomEventNoti', '2'));
  expect(notice.selectDataNum).toBe(0);
  unlisten();
});

test('an inventory without a match says so above the list, also where the server leaves out its 0', async () => {
  const { path } = getStockStatistics;
  service.before(path, () => reply({ NextRefreshStockTime: '' }));
  renderScreen(<StockContainer />);
  expect(await screen.findByText(`${t('kc_goods_num')}0`)).toBeOnTheScreen();
  expect(screen.getByText(`${t('kc_goods_total_price')}¥0.00`)).toBeOnTheScreen();
  service.before(path, undefined);
});

test('items that were chosen one by one stay the selected ones when their count is typed anew', async () => {
  const item = (AssetId: string) => ({ AssetId, CanPublish: true, TradableExpires: '' });
  const row = { ...item('a'), Items: ['a', 'b', 'c', 'd'].map(item) } as unknown as StockItem;
  const open = jest.spyOn(Router, 'push').mockImplementation();
  const list = { rows: [row], key: '', answeredAt: 0 };
  const { result } = renderHook(() => useStockSelection(list, { merging: true, total: 4, isShown: true }), {
    wrapper: TestScreen,
  });
  result.current.openMerged(row);
  act(() => void (open.mock.lastCall![1] as unknown as MergeGoodsDetailParams).onChosen(['b', 'd']));
  const select = (count: number) => {
    act(() => result.current.setCount(row, count));
    return result.current.selection.get().get('a');
  };
  expect([2, 0, 1, 0, 3].map(select)).toEqual([['b', 'd'], [], ['b'], [], ['b', 'a', 'c']]);
  open.mockRestore();
});

test('of a row with items in their cool-down, the others can be chosen, too', async () => {
  const item = (AssetId: string, TradableExpires = '') => ({ AssetId, CanPublish: true, TradableExpires });
  const Items = [item('new', '2999-01-01 00:00:00'), item('a'), item('b'), item('c')];
  const row = { ...Items[0], Items } as unknown as StockItem;
  const open = jest.spyOn(Router, 'push').mockImplementation();
  const { result, rerender } = renderHook(
    (answeredAt: number) =>
      useStockSelection({ rows: [row], key: '', answeredAt }, { merging: true, total: 4, isShown: true }),
    { wrapper: TestScreen, initialProps: 0 },
  );
  const chosen = () => result.current.selection.get().get('new');
  result.current.openMerged(row);
  act(() => void (open.mock.lastCall![1] as unknown as MergeGoodsDetailParams).onChosen(['b', 'c']));
  expect(chosen()).toEqual(['b', 'c']);
  rerender(1);
  expect(chosen()).toEqual(['b', 'c']);
  act(() => result.current.setCount(row, 0));
  act(() => result.current.setCount(row, 4));
  expect(chosen()).toEqual(['b', 'c', 'a']);
  open.mockRestore();
});

test('merged rows are all there in every size, also those without an id of their own or tags', async () => {
  const order = { AssetStatus: -1, SortType: -1, SortKey: -1, PageIndex: 1, PageSize: 40 };
  const { PageResult } = (await callApi(queryStock, {
    SteamGameId: '730',
    SteamId: '-1',
    SteamGroups: [],
    ShowType: '1',
    ...order,
  }))!;
  const rows = PageResult.filter(({ Items }) => Items.length > 1).map((row) => ({
    ...row,
    AssetId: '',
    Property: null,
  }));
  service.before('SteamUserProfile/QueryStock', () => reply({ PageResult: rows }));
  renderScreen(<StockContainer />);
  expect(await screen.findAllByRole('checkbox')).toHaveLength(rows.length);
  stored.set('numColumns', MOST_COLUMNS);
  fireEvent.press(screen.getByRole('switch', { name: t('large_pictures') }));
  expect(await screen.findAllByRole('checkbox')).toHaveLength(rows.length);
  service.before('SteamUserProfile/QueryStock', undefined);
});

test('cost prices that were filled in by one tap would be lost with the page', async () => {
  const name = '/RiseAndFallEditPrice';
  const params = { SteamGameId: '730', SteamId: '-1', SteamGroups: [] };
  renderScreen(<RiseAndFallEditPrice />, { name, params });
  fireEvent.press(await screen.findByRole('button', { name: t('auto_input') }));
  expect(hasEntered({ key: name })).toBe(false);
  fireEvent.press((await screen.findAllByRole('button', { name: t('auto_input') })).at(-1)!);
  await waitFor(() => expect(hasEntered({ key: name })).toBe(true));
  // Nor does a second tap take the place of what was typed without a word.
  fireEvent.press(await screen.findByRole('button', { name: t('auto_input') }));
  expect(await screen.findByText(t('auto_input_replaces'))).toBeOnTheScreen();
});

test('a cost price stays when identical items become one row, and holds for each of them', async () => {
  const owner = { SteamGameId: '730', SteamId: '-1', SteamGroups: [] };
  const ask = async (ShowType: 0 | 1) => (await callApi(queryMissingBasePrices, { ...owner, ShowType }))!.ResultList!;
  const merged = (await ask(1)).find(({ Items }) => Items.length > 1)!;
  const ids = merged.Items.map(({ AssetId }) => AssetId);
  const single = (await ask(0)).filter(({ AssetId }) => ids.includes(AssetId));
  service.before('SteamUserProfile/QueryBasePriceIsNullStock', ({ sent }) => {
    const ResultList = (sent as { ShowType: number }).ShowType ? [merged] : single;
    return reply({ TotalCount: ids.length, ResultList });
  });
  renderScreen(<RiseAndFallEditPrice />, { name: '/RiseAndFallEditPrice', params: owner });
  const fields = () => screen.findAllByPlaceholderText(t('kc_cost_price_input'));
  const typed = async () => (await fields()).map(({ props }) => props.value as string);
  const turn = async (count: number) => {
    fireEvent.press(screen.getByRole('checkbox', { name: t('kc_merge') }));
    await waitFor(async () => expect(await fields()).toHaveLength(count));
  };
  await fields();
  await turn(1);
  fireEvent.changeText((await fields())[0]!, '5');
  await turn(ids.length);
  expect(await typed()).toEqual(ids.map(() => '5'));
  fireEvent.changeText((await fields())[0]!, '6');
  await turn(1);
  expect(await typed()).toEqual(['']);
  await turn(ids.length);
  expect(await typed()).toEqual(['6', ...ids.slice(1).map(() => '5')]);
  await turn(1);
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await waitFor(() => expect(service.count('SteamUserProfile/BatchUpdateBasePrice')).toBe(1));
  expect(service.seen.at(-1)!.sent).toMatchObject([
    { BasePrice: '6' },
    ...ids.slice(1).map(() => ({ BasePrice: '5' })),
  ]);
  service.before('SteamUserProfile/QueryBasePriceIsNullStock', undefined);
});

test('who merges items in vain can go back to the prices that were typed', async () => {
  const params = { SteamGameId: '730', SteamId: '-1', SteamGroups: [] };
  renderScreen(<RiseAndFallEditPrice />, { name: '/RiseAndFallEditPrice', params });
  fireEvent.changeText((await screen.findAllByPlaceholderText(t('kc_cost_price_input')))[0]!, '5');
  service.before('SteamUserProfile/QueryBasePriceIsNullStock', () => reply(null, 5, 'no'));
  fireEvent.press(screen.getByRole('checkbox', { name: t('kc_merge') }));
  await screen.findByText('no');
  fireEvent.press(screen.getByRole('checkbox', { name: t('kc_merge') }));
  expect(await screen.findByDisplayValue('5')).toBeOnTheScreen();
  service.before('SteamUserProfile/QueryBasePriceIsNullStock', undefined);
});

test('a refresh with a Steam login that has run out says so, and the list loads again', async () => {
  const prompted = jest.spyOn(Router, 'navigate').mockImplementation();
  service.before('User/CheckSteamCookieNewPost', () => reply(false));
  const SteamId = stored.get('STEAMINFO')!.SteamId;
  await refreshFromSteam(frontPage(), { SteamGameId: '730', SteamId, SteamGroups: [] });
  expect(prompted).toHaveBeenCalledWith('/TipBindSteam', {
    errorCode: '400101',
    returnModel: expect.objectContaining({ SteamId }) as unknown,
  });
  expect(service.count('SteamUserProfile/RefreshSteamStock')).toBe(0);
  service.before('User/CheckSteamCookieNewPost', undefined);
  await refreshFromSteam(frontPage(), { SteamGameId: '730', SteamId, SteamGroups: [] });
  expect(service.count('SteamUserProfile/RefreshSteamStock')).toBe(3);
});

test('a cost price that is saved late leaves the one that is typed since', async () => {
  jest.useFakeTimers();
  const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));
  let answer = () => {};
  const late = new Promise<void>((resolve) => (answer = resolve));
  service.before(saveBasePriceOfAll.path, () => late.then(() => reply(true)));
  renderScreen(<RiseAndFallListView owner={{ SteamGameId: '730', SteamId: '-1', SteamGroups: [] }} />);
  await pass();
  const write = async (price: string) => {
    fireEvent.press(screen.getAllByLabelText(new RegExp(`^${t('sale_cost_price')}, `))[0]!);
    await pass();
    fireEvent.changeText(screen.getByPlaceholderText(t('kc_cost_price_input')), price);
  };
  await write('12');
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await pass();
  fireEvent.press(screen.getByRole('button', { name: t('cancel') }));
  await pass();
  await write('34');
  answer();
  await pass();
  expect(screen.getByDisplayValue('34')).toBeOnTheScreen();
  service.before(saveBasePriceOfAll.path, undefined);
  jest.useRealTimers();
});

test('who has no items has gained 0, also where the server leaves that out', async () => {
  service.before('SteamUserProfile/QueryStockRiseAndFall', () => reply({ SumCount: 0 }));
  renderScreen(<RiseAndFallListView owner={{ SteamGameId: '730', SteamId: '-1', SteamGroups: [] }} />);
  await screen.findByText(t('all_rise_fall_count', { count: 0 }));
  screen.getByText('+0');
  expect(screen.queryByText('--')).toBeNull();
  service.before('SteamUserProfile/QueryStockRiseAndFall', undefined);
});
