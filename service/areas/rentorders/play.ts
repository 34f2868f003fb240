import { LeaseState } from '@/core/api/rentOrders';
import { drawPage, escape, pages } from '@service/core/pages';
import { endRentTime, rentOrdersOf } from '@service/trade/leases/leases';
import { hurryRents, openRents, rentFrom } from '@service/trade/leases/traders';
import { demoPhone, newest } from '@service/world';
import type { Name } from '@service/world/terms';

const states: Partial<Record<LeaseState, Name>> = {
  [LeaseState.unpaid]: ['待支付', 'to be paid'],
  [LeaseState.handOver]: ['待交付', 'to be handed over'],
  [LeaseState.running]: ['租赁中', 'rented'],
  [LeaseState.returning]: ['归还中', 'on its way back'],
  [LeaseState.overdue]: ['归还超时', 'overdue'],
};

/** Leases last for days: here their next deadline passes at once, so that one can watch them end. */
pages.push({
  path: '/play/leases',
  plays: ['租约：到期、归还与违约', 'Leases: let them end, run over and default'],
  draw: (query, { world }) => {
    const user = world.userByPhone(demoPhone);
    const chosen = rentOrdersOf(world).get(query.end ?? '');
    if (chosen) endRentTime(world, chosen);
    if (query.rent) rentFrom(world, user, newest);
    if (query.hurry) hurryRents(world);
    const rows = openRents(world, user).map(
      ({ num, asset, state, owner }) =>
        `<li><p>${escape(asset.type.name[0])}<br><small>${(states[state] ?? []).join(' · ')} · ${owner === user ? '出租 · let' : '租入 · rented'}</small><br><a href="/play/leases?end=${num}">到期 · Let its deadline pass</a></p></li>`,
    );
    return drawPage(
      query,
      '租约 · Leases',
      `<p><a href="/play/leases?rent=1">租走 ${user.phone} 最新上架的出租饰品 · Rent what ${user.phone} has put up for rent last</a></p><p><a href="/play/leases?hurry=1">立即发送和接收报价 · Send and accept all offers now</a></p><ul>${rows.join('')}</ul>`,
    );
  },
});
