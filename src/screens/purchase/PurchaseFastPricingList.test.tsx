import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { pauseRequest, requestsBy } from '@service/trade/purchaseRequests';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { renderScreen } from '@/testing/renderScreen';
import { editRequest, getPricingList, getPricingProgress, getPurchaseInfo, priceAtOnce } from './api';
import PurchaseFastPricingList from './PurchaseFastPricingList';
import { signIn } from '@/testing/signIn';

jest.mock('@/core/helpers/pause', () => ({ pause: async () => undefined }));

const service = testService();
const user = service.world.userByPhone(demoPhone);
const sentTo = ({ path }: { path: string }) => service.seen.findLast((each) => each.path === path)?.sent;

beforeEach(() => signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never }));

test('a request takes the first place by its price alone', async () => {
  const [first] = (await callApi(getPricingList, { GameId: '730' }))!;
  const before = await callApi(getPurchaseInfo, { Id: first!.Id });
  renderScreen(<PurchaseFastPricingList />);
  fireEvent.press((await screen.findAllByRole('button', { name: '抢第一' }))[0]!);
  await screen.findByText('抢第一成功');
  const { CurCount: Count, IsFreePurchase: IsFreePay = false, PresettingGoodsId, AutoReceive, SteamID } = before;
  const { WearMin = 0, WearMax = 0, Style = 0, FadeMin = 0, FadeMax = 0, IsSupportPreSale = false } = before;
  const conditions = { WearMin, WearMax, Style, FadeMin, FadeMax, IsSupportPreSale };
  expect(sentTo(editRequest)).toEqual({
    ...{ Id: first!.Id, PresettingGoodsId, AutoReceive, SteamID, Count, IsFreePay, ...conditions },
    UnitPrice: first!.SuggestPrice,
  });
});

test('a request that was paused on another phone meanwhile gets the price, and isn’t called the first', async () => {
  const [first] = (await callApi(getPricingList, { GameId: '730' }))!;
  renderScreen(<PurchaseFastPricingList />);
  const [take] = await screen.findAllByRole('button', { name: '抢第一' });
  pauseRequest(
    requestsBy(user, service.world).find(({ id }) => id === first!.Id)!,
    service.world,
  );
  fireEvent.press(take!);
  await screen.findByText(t('changed_still_paused'));
  expect(screen.queryByText('抢第一成功')).toBeNull();
});

test('whoever goes on tapping “take first” doesn’t raise the price of the request that moves up', async () => {
  let rows = ['7', '8'].map((Id) => ({ Id, GoodsName: Id, UnitPrice: 40, SuggestPrice: 51 }));
  service.before(getPricingList.path, () => reply(rows));
  service.before(getPurchaseInfo.path, () => reply({ Id: '7', PresettingGoodsId: '1', CurCount: 1, SteamID: '1' }));
  service.before(editRequest.path, () => {
    rows = rows.slice(1);
    return reply({ ID: '7' });
  });
  renderScreen(<PurchaseFastPricingList />);
  const tap = (pageX: number) =>
    fireEvent.press(screen.getAllByRole('button', { name: '抢第一' })[0]!, { nativeEvent: { pageX, pageY: 200 } });
  await screen.findAllByRole('button', { name: '抢第一' });
  tap(300);
  await screen.findByText('抢第一成功');
  const next = await screen.findByRole('button', { name: '抢第一' });
  tap(300);
  expect(next).toBeEnabled();
  await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
  tap(200);
  expect(next).toBeDisabled();
});

test('requests are lifted at once, and the end is told when all of them are through', async () => {
  service.before(getPricingList.path, () => reply(['7', '8'].map((Id) => ({ Id, GoodsName: Id, UnitPrice: 1 }))));
  service.before(priceAtOnce.path, () => reply({ MarkID: 'M' }));
  const answers = [
    { Total: 12, SuccessCount: 0, FailCount: 0 },
    { Total: '12', SuccessCount: '9', FailCount: '2' },
    { Total: 12, SuccessCount: 10, FailCount: 2 },
  ];
  service.before(getPricingProgress.path, () => reply(answers.shift()));
  renderScreen(<PurchaseFastPricingList />);
  fireEvent.press(await screen.findByLabelText('全选'));
  fireEvent.press(screen.getByRole('button', { name: '一键定价' }));
  await screen.findByText('一键定价成10个，失败2个');
  await waitFor(() => expect(sentTo(priceAtOnce)).toEqual(['7', '8']));
  expect(sentTo(getPricingProgress)).toEqual({ markId: 'M' });
});

test('requests aren’t lifted above the prices that show', async () => {
  let price = 51;
  service.before(getPricingList.path, () =>
    reply([{ Id: '7', GoodsName: 'Knife', UnitPrice: 40, SuggestPrice: price }]),
  );
  const sent = service.count(priceAtOnce.path);
  const edits = service.count(editRequest.path);
  renderScreen(<PurchaseFastPricingList />);
  const take = await screen.findByRole('button', { name: '抢第一' });
  price = 60;
  fireEvent.press(take);
  await screen.findByText(t('suggestions_changed'));
  await screen.findByText(/60\.00/);
  expect(service.count(editRequest.path)).toBe(edits);

  fireEvent.press(await screen.findByLabelText('全选'));
  price = 500;
  fireEvent.press(screen.getByRole('button', { name: '一键定价' }));
  await screen.findByText(t('suggestions_changed'));
  await screen.findByText(/500\.00/);
  expect(service.count(priceAtOnce.path)).toBe(sent);
  fireEvent.press(screen.getByRole('button', { name: '一键定价' }));
  await waitFor(() => expect(service.count(priceAtOnce.path)).toBe(sent + 1));
});
