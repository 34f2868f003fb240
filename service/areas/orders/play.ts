import { OrderState, TradeType } from '@/core/api/orders';
import { drawPage, escape, pages } from '@service/core/pages';
import { ordersOf, whoseTurn } from '@service/trade/orders/orders';
import { acceptOffer, confirmOnSteam, waitingForSteam } from '@service/trade/orders/delivery';
import { buyFrom, hurry } from '@service/trade/orders/traders';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { confirmRentOnSteam, rentsWaitingForSteam } from '@service/trade/leases/delivery';
import { demoPhone, newest, type Asset } from '@service/world';
import type { Name } from '@service/world/terms';

const button = (address: string, [zh, en]: Name, isFirst = false) =>
  `<button${isFirst ? ' class="first"' : ''} onclick="fetch('${escape(address)}').then(() => location.reload())">${escape(zh)} · ${escape(en)}</button>`;

const nameOf = ({ type }: Asset) => `${escape(type.name[0])}<br><small>${escape(type.name[1])}</small>`;

/** Steam's list of trades to confirm, for whoever doesn't hold the authenticator in the app. */
pages.push({
  path: '/play/steam/trades',
  plays: ['Steam 交易确认', 'Trades to confirm on Steam'],
  draw: (query, { world }) => {
    const trades = [
      ...waitingForSteam(world).map(({ num, since, listing }) => ({ num, since, asset: listing.asset })),
      ...rentsWaitingForSteam(world),
    ].sort((one, other) => other.since - one.since);
    const rows = trades.map(({ num, asset }) => {
      const answer = (yes: number) => `/play/steam/answer?order=${num}&yes=${yes}`;
      return `<li><p>${nameOf(asset)}</p>${button(answer(1), ['确认', 'Confirm'], true)}${button(answer(0), ['取消报价', 'Withdraw'])}</li>`;
    });
    return drawPage(
      query,
      'Steam',
      `<ul>${rows.join('') || '<li>没有待确认的交易 · Nothing to confirm</li>'}</ul>`,
      '<meta http-equiv="refresh" content="5">',
    );
  },
});

pages.push({
  path: '/play/steam/answer',
  draw: ({ order = '', yes }, { world }) => {
    const found = ordersOf(world).get(order);
    const lease = rentOrdersOf(world).get(order);
    if (found) confirmOnSteam(world, found, yes === '1');
    if (lease) confirmRentOnSteam(world, lease, yes === '1');
    return '';
  },
});

/** The page of a gift's Steam offer. */
pages.push({
  path: '/play/steam/gift',
  plays: ['好友接收赠礼', 'A friend accepts a gift'],
  isOpenedByApp: true,
  draw: (query, { world }) => {
    const order = ordersOf(world).get(query.order ?? '');
    const isOpen = order?.state === OrderState.toAccept && order.tradeType === TradeType.gift;
    if (isOpen && query.accept) acceptOffer(world, order);
    return drawPage(
      query,
      'Steam',
      isOpen && !query.accept
        ? `<p>${nameOf(order.listing.asset)}</p>${button(`/play/steam/gift?order=${order.num}&accept=1`, ['接收', 'Accept'], true)}`
        : '<p>该报价已处理 · This offer was dealt with</p>',
    );
  },
});

/** Traders buy by themselves now and then; here they do it at once. */
pages.push({
  path: '/play/traders',
  plays: ['交易者：购买与发货', 'Traders: buying and delivering'],
  draw: (query, { world }) => {
    const user = world.userByPhone(demoPhone);
    if (query.hurry) hurry(world);
    const order = query.buy ? buyFrom(world, user, newest) : undefined;
    const sold =
      order &&
      `<p>${nameOf(order.listing.asset)}<br>${whoseTurn(order) === user ? '待您发送报价 · Yours to send' : '买家将发送报价 · The buyer sends'}</p>`;
    return drawPage(
      query,
      '交易者 · Traders',
      `${sold ?? ''}<p><a href="/play/traders?buy=1">买走 ${user.phone} 最新上架的在售饰品 · Buy what ${user.phone} has put on sale last</a></p>` +
        '<a href="/play/traders?hurry=1">立即发送和接收报价 · Send and accept all offers now</a>',
    );
  },
});
