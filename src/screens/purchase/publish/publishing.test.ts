import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { callApi } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { getOwnRequests, RequestState, type PurchaseTerms } from '../api';
import { reopen, publishOrEdit } from './publishing';

const service = testService();
const user = service.world.userByPhone(demoPhone);
const listed = async (State: number) =>
  (await callApi(getOwnRequests, { State, GoodName: '', GameId: '730', PageIndex: 1, PageSize: 50 }))!.PageResult!;

test('a paused request buys again once it is changed, or counts as paused', async () => {
  stored.change({ TokenKey: makeToken('access', user.id), USERINFO: { UserId: user.id } as never });
  const paused = (await listed(RequestState.paused)).find(({ IsRemainingAmountPause }) => !IsRemainingAmountPause)!;
  const { id } = await publishOrEdit({ ...paused, UnitPrice: String(paused.UnitPrice), Count: '7', IsFreePay: false });

  service.before('Purchase/PurchaseOpen', () => reply(null, 2006, '求购资金不足，请先充值'));
  expect(await reopen(id)).toBe(false);
  service.before('Purchase/GetPurchaseInfo', () => reply(null, 500, '服务器繁忙'));
  expect(await reopen(id)).toBe(false);
  service.before('Purchase/GetPurchaseInfo', undefined);
  service.before('Purchase/PurchaseOpen', undefined);
  expect(await reopen(id)).toBe(true);
  expect(await listed(RequestState.buying)).toContainEqual(expect.objectContaining({ Id: id, CurCount: 7 }));
  // It buys already.
  expect(await reopen(id)).toBe(true);
  expect(service.count('Purchase/PurchaseOpen')).toBe(3);
});

test('after an empty answer the request may be out, and binds money', async () => {
  service.before('Purchase/PurchasePublishNew', () => reply(null));
  const terms = { PresettingGoodsId: '1', UnitPrice: '1', Count: '1', IsFreePay: false } as PurchaseTerms;
  await expect(publishOrEdit(terms)).rejects.toMatchObject({ isUnsure: true });
});
