import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { CashDeskType } from '@/trade/payment/payable';
import { reply, testService } from '@service/testService';
import type { PurchaseTerms } from '../api';
import { publishOrEdit, rechargeFund } from './publishing';

const service = testService();

test('after an empty answer the request may be out, and binds money', async () => {
  service.before('Purchase/PurchasePublishNew', () => reply(null));
  const terms: PurchaseTerms = {
    PresettingGoodsId: '1',
    UnitPrice: '1',
    Count: '1',
    AutoReceive: 1,
    IsFreePay: false,
    IsSupportPreSale: false,
    Style: 0,
    WearMin: 0,
    WearMax: 0,
    FadeMin: 0,
    FadeMax: 0,
  };
  await expect(publishOrEdit(terms)).rejects.toMatchObject({ isUnanswered: true });
});

test('a change sends all terms, also those that the server has left out of the request', async () => {
  const sent = { Id: '7', PresettingGoodsId: '1', UnitPrice: 5, Count: 2, WearMax: 0.07, Style: undefined };
  service.before('Purchase/PurchaseEditNew', () => reply({ ID: '7' }));
  await publishOrEdit(sent as unknown as PurchaseTerms);
  expect(service.seen.at(-1)!.sent).toEqual({
    ...sent,
    ...{ AutoReceive: 0, WearMin: 0, Style: 0, FadeMin: 0, FadeMax: 0, IsFreePay: false, IsSupportPreSale: false },
  });
});

test('whoever lacks less than can be recharged gets to the page where the amount can be raised', async () => {
  const push = jest.spyOn(Router, 'push').mockImplementation();
  jest.spyOn(ToastUtil, 'showLink').mockImplementation((_text, open) => open());
  await rechargeFund(frontPage(), '0.50', CashDeskType.fund);
  expect(push).toHaveBeenCalledWith('/Recharge', { type: 1, userCustomMoney: '0.50' });
});
