import { drawPage, escape, pages } from '../core/pages';
import { yuan } from '../records/records';
import { amountOf, receive } from '../trade/payments';
import type { Name } from '../world/terms';
import { later } from '../core/later';
import { minute } from '../world/time';

interface Ending {
  name: Name;
  says: { resultStatus?: string; memo?: Name };
  /** When the money arrives, in milliseconds; never when left out. */
  after?: number;
}

/** How a visit to the payment app can end: what it says isn't always what happens. */
const endings: Ending[] = [
  { name: ['确认付款', 'Pay'], says: { resultStatus: '9000' }, after: 0 },
  { name: ['取消付款', 'Cancel'], says: { resultStatus: '6001', memo: ['用户中途取消', 'You cancelled the payment'] } },
  { name: ['付款后直接返回（15 秒后到账）', 'Pay and just come back (arrives in 15 s)'], says: {}, after: 15_000 },
  { name: ['付款后直接返回（1 分钟后到账）', 'Pay and just come back (arrives in 1 min)'], says: {}, after: minute },
  { name: ['付款（3 秒后到账）', 'Pay (arrives in 3 s)'], says: { resultStatus: '9000' }, after: 3000 },
  { name: ['显示已付款，但始终不到账', 'Say “paid”, but nothing arrives'], says: { resultStatus: '9000' } },
];

pages.push({
  path: '/play/pay',
  plays: ['支付宝付款', 'Paying with Alipay'],
  isOpenedByApp: true,
  draw: (query, { world }) => {
    const place = query.language === '1' ? 1 : 0;
    const payment = query.payment ?? '';
    const amount = yuan(amountOf(world, payment) ?? 0).toFixed(2);
    const buttons = endings.map(
      ({ name, says }, end) =>
        `<button${end ? '' : ' class="first"'} data-tell="/play/pay/end?payment=${escape(payment)}&end=${end}" data-say="${escape(JSON.stringify({ ...says, memo: says.memo?.[place] }))}">${escape(name[place])}</button>`,
    );
    return drawPage(
      query,
      ['支付宝', 'Alipay'][place]!,
      `<p style="margin:16px 0;text-align:center;font-size:34px;font-weight:600;opacity:1">¥${amount}</p>${buttons.join('')}`,
    );
  },
});

pages.push({
  path: '/play/pay/end',
  draw: (query, { world }) => {
    const after = endings[Number(query.end)]?.after;
    const payment = query.payment ?? '';
    if (after === 0) receive(world, payment);
    else if (after) later(after, () => receive(world, payment));
    return '';
  },
});
