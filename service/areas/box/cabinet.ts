import { CaseRole, checkTradeLink, getOpenedItems, ItemState, retrieveItems } from '@/screens/box/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { caseOrdersOf, receiverOf, retrieve, type CaseItem, type Receiver } from '@service/trade/cases/orders';
import { accountBehind, playerOf } from '../cashdesk/gifts';
import { matchesType } from '../home/market';
import { pageOf } from './hall';
import { caseItemRecord } from './records';

const pages: Record<number, readonly number[]> = {
  1: [ItemState.pending],
  2: [ItemState.toSend, ItemState.sending, ItemState.toAccept],
  3: [ItemState.protected],
  4: [ItemState.done, ItemState.void],
};

/** The latest first. */
const itemsOf = ({ world, user }: SignedVisit, role: number): CaseItem[] =>
  [...caseOrdersOf(world).values()]
    .filter(({ buyer, set }) => (role === CaseRole.owner ? set.owner : buyer) === user)
    .sort((one, other) => other.at - one.at)
    .flatMap(({ items }) => items);

serveSignedIn(getOpenedItems, ({ RoleType, PageType, GoodsType, Property, ...page }, visit) => {
  const items = itemsOf(visit, Number(RoleType)).filter(
    ({ state, asset }) => pages[Number(PageType)]?.includes(state) && matchesType(asset.type, { GoodsType, Property }),
  );
  const { PageResult, TotalRecord } = pageOf(items, page.pageIndex ?? page.PageIndex, page.pageSize ?? page.PageSize);
  return { PageResult: PageResult.map((item) => caseItemRecord(item, visit)), TotalRecord };
});

const noLink = ['交易链接无效，请检查后重试', 'This trade link doesn’t work. Please check it.'] as const;

serveSignedIn(checkTradeLink, ({ TradeLink }, visit) => {
  const { Img, NickName, JoinTime } = playerOf(TradeLink, visit) ?? refuse(500, noLink);
  return { Img, NickName, JoinTime: JoinTime.slice(0, 10) };
});

function receiverFor(visit: SignedVisit, type: number, address: string): Receiver {
  if (type === 1) {
    const account = visit.user.accounts.find(({ steamId }) => steamId === address);
    return account ? receiverOf(account) : refuse(500, ['该Steam账号不属于当前用户', 'This account isn’t yours']);
  }
  const { Img, NickName } = playerOf(address, visit) ?? refuse(500, noLink);
  return { name: NickName, avatar: Img, tradeLink: address, account: accountBehind(address, visit) };
}

serveSignedIn(retrieveItems, ({ IDs, Type, Address }, visit) => {
  if (!Address) return refuse(400101, ['请先绑定Steam账号', 'Please add a Steam account first']);
  const receiver = receiverFor(visit, Number(Type), Address);
  const own = itemsOf(visit, CaseRole.buyer);
  const items = [...new Set(IDs)].map((id) => own.find((item) => item.id === id && item.state === ItemState.pending));
  if (!items.length || items.includes(undefined))
    return refuse(1100101, ['部分饰品状态已更新，请刷新后重试', 'Some items have moved on. Please reload.']);
  retrieve(visit.world, items as CaseItem[], receiver);
  return true;
});
