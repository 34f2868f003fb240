import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { ToastUtil } from '@/core/ToastUtil';
import { TestScreen } from '@/testing/renderScreen';
import { useGoods } from './useGoods';
import { useInspection } from './useInspection';
import { signIn } from '@/testing/signIn';

const refused = reply(null, 500, '繁忙');

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function open() {
  const service = testService();
  const { world } = service;
  const me = world.userByPhone(demoPhone);
  signIn(me.id, { LanguageAutoKey: false });
  const { num, asset } = [...world.listings.values()].find(
    ({ trade, asset: { id, type } }) => trade === 'sale' && type.typeKey === 'CSGO_Type_Rifle' && Number(id) % 3 === 1,
  )!;
  const { result } = renderHook(
    () => useInspection(useGoods({ goodsInfo: { GoodsNum: num, AssetId: asset.id }, type: 'buy' })),
    { wrapper: TestScreen },
  );
  return { service, result };
}

it('pictures that were refused can be asked for again, once at a time, and are shown when they arrive', async () => {
  const { service, result } = await open();
  const take = () => act(async () => result.current.take('sides'));
  service.before('AssetView/Inspect', () => refused);
  await take();
  await waitFor(() => expect(result.current.isWaiting('sides')).toBe(false));
  service.before('AssetView/Inspect', undefined);
  await take();
  await take();
  expect(result.current.isWaiting('sides')).toBe(true);
  expect(service.count('AssetView/Inspect')).toBe(2);
  expect(result.current.sides?.Front).toBeFalsy();
  for (let step = 0; step < 4; step++) await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(result.current.sides?.Front).toMatch(/front/);
  expect(result.current.isWaiting('sides')).toBe(false);
  const asked = service.count('AssetView/QueryInspectStatus');
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(service.count('AssetView/QueryInspectStatus')).toBe(asked);
});

it('doesn’t take what is there for new pictures while the server hasn’t accepted yet', async () => {
  const { service, result } = await open();
  service.before('AssetView/Inspect', () => new Promise((resolve) => setTimeout(() => resolve(undefined), 5000)));
  await act(async () => result.current.take('again'));
  await act(() => jest.advanceTimersByTimeAsync(4500));
  expect(result.current.isWaiting('again')).toBe(true);
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(result.current.sides?.Front).toMatch(/front/);
});

it('gives up after two minutes, and says so', async () => {
  const { service, result } = await open();
  const says = jest.spyOn(ToastUtil, 'showText');
  service.before('AssetView/QueryInspectStatus', () => ({
    ...refused,
    StatusData: { ResultCode: 0, ResultMsg: '', ResultData: [] },
  }));
  await act(async () => result.current.take('hand'));
  await act(() => jest.advanceTimersByTimeAsync(125_000));
  expect(says).toHaveBeenLastCalledWith('检视时间较长，请稍后再试');
  expect(result.current.isWaiting('hand')).toBe(false);
});
