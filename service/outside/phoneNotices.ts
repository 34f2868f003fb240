import type { RemoteNoticePayload } from '@/core/events';
import { hub } from '../core/hub';
import { drawPage, escape, pages } from '../core/pages';
import { pageLink } from '../records/records';
import { toDeliver } from '../trade/orders/orders';
import type { World } from '../world';
import type { Name } from '../world/terms';

/** Push notifications for the first user with an open app. */
function noticesFor(world: World): { text: Name; payload: RemoteNoticePayload }[] {
  const [UserId] = hub.users();
  const listing = [...world.listings.values()].find(({ trade, state }) => trade === 'sale' && state === 'live');
  const user = UserId ? world.signedIn(UserId) : undefined;
  const sold = user && toDeliver(world, user, '730')[0];
  const details = (more: object) => JSON.stringify({ UserId, GameId: '730', ...more });
  return [
    {
      text: ['饰品已售出，请发货', 'Sold: please deliver'],
      // Without an order, its page is that of all.
      payload: {
        sysType: '1',
        businessId: sold ? 2 : 5,
        ExtendInfo: details({ TradeType: 1, UserType: 1, OrderId: sold?.num }),
      },
    },
    {
      text: ['库存已更新', 'Your inventory is new'],
      payload: { sysType: '1', businessId: 3, ExtendInfo: details({}) },
    },
    {
      text: ['Steam 账号需重新登录', 'A Steam account has to log in again'],
      payload: { sysType: '2', businessId: 1, ExtendInfo: details({}) },
    },
    {
      text: ['收藏的饰品降价了', 'A favourite has become cheaper'],
      payload: { sysType: '2', businessId: 3, ExtendInfo: details({ SellGoodsID: listing?.num }) },
    },
    {
      text: ['武器箱已购买，正在连接 Steam', 'Your weapon cases are bought, Steam is being connected'],
      payload: { sysType: '100', ExtendInfo: pageLink('/BuyCaseSuccess') },
    },
    {
      text: ['平台公告', 'A notice of the platform'],
      payload: { sysType: '100', ExtendInfo: pageLink('/NoticeDetail', { id: '4', noticeType: 1 }) },
    },
  ];
}

/** Plays the phone's notification list. A tapped one reaches the app in the same browser. */
pages.push({
  path: '/play/notices',
  plays: ['手机通知', 'The phone’s notices'],
  draw: (query, { world }) =>
    drawPage(
      query,
      '手机通知 · Phone notices',
      `<p>请在同一浏览器中打开 App · Keep the app open in this browser</p>${noticesFor(world)
        .map(
          ({ text, payload }) =>
            `<button title="${escape(JSON.stringify(payload))}" onclick="new BroadcastChannel('phone notices').postMessage(JSON.parse(this.title))">${escape(text.join(' · '))}</button>`,
        )
        .join('')}`,
    ),
});
