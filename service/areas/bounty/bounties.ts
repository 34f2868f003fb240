import {
  cancelBounty as cancelCall,
  checkMaterials,
  confirmBounty,
  findBounties,
  findBountyOrders,
  findInvitations,
  findOwnBounties,
  findStockForSlot,
  getBounty,
  getBountyFormula,
  getBountyState,
  getReceiveInfo,
  hasNewInvitations,
  inviteWorker,
  markBountySeen,
  matchMaterials,
} from '@/screens/bounty/api';
import { BountyState } from '@/screens/bounty/records';
import { payCalls } from '@/screens/cashdesk/api';
import { refuse, serve, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import {
  bestAccount,
  bountiesOf,
  cancelBounty,
  claimBounty,
  confirmResult,
  invite,
  itemsFor,
  makeBounty,
  matchSlots,
  moveBounty,
  needFree,
  stateFor,
  storeBounty,
  takeBounty,
  termsOf,
  type Bounty,
  type BountyTerms,
} from '@service/trade/bounties/bounties';
import {
  bountyRecord,
  candidatesFor,
  employerRow,
  formulaRecord,
  hallRow,
  invitationRow,
  receiveRecord,
  stockItemRecord,
  workerRow,
} from '@service/trade/bounties/records';
import { formulasOf } from '@service/trade/formulas/formulas';
import { payable } from '@service/trade/payments';
import { Flow } from '@service/trade/wallets';
import type { SteamAccount } from '@service/world';
import { chosenAccount } from '@service/world/people';
import { matchesWords, page } from '../home/market';

const bountyWith = (id: unknown, { world }: Visit): Bounty =>
  bountiesOf(world).get(String(id)) ?? refuse(3002, ['该悬赏不存在或已取消', 'This bounty doesn’t exist any more']);

const ownBounty = (id: unknown, visit: SignedVisit): Bounty => {
  const bounty = bountyWith(id, visit);
  return bounty.employer === visit.user
    ? bounty
    : refuse(3002, ['该悬赏不存在或已取消', 'This bounty doesn’t exist any more']);
};

// Lists. The newest come first.

/** Searches the names of the outcomes and materials. */
function matches({ outcomes, slots }: Bounty, search: unknown): boolean {
  const types = [...outcomes.map(({ type }) => type), ...slots.map(({ material }) => material.type)];
  return types.some((type) => matchesWords(type, String(search ?? '')));
}

function rows<Row>(
  found: Bounty[],
  { PageIndex, PageSize }: { PageIndex: unknown; PageSize: unknown },
  record: (bounty: Bounty) => Row,
) {
  const paging = { PageIndex: Number(PageIndex), PageSize: Number(PageSize) };
  return { TotalRecord: found.length, PageResult: page(found, paging).map(record) };
}

const latest = ({ world }: Visit): Bounty[] => [...bountiesOf(world).values()].reverse();

/** What the viewer has the materials for comes first. */
serve(findBounties, ({ SearchValue, ...query }, visit) => {
  const { user } = visit;
  const found = latest(visit)
    .filter(
      (bounty) =>
        stateFor(bounty, user) === BountyState.waiting && bounty.employer !== user && matches(bounty, SearchValue),
    )
    .map((bounty) => ({ bounty, match: bestAccount(bounty, user).match }))
    .sort((one, other) => other.match - one.match)
    .map(({ bounty }) => bounty);
  return rows(found, query, (bounty) => hallRow(bounty, visit));
});

serveSignedIn(findInvitations, ({ SearchValue, ...query }, visit) =>
  rows(
    latest(visit).filter(
      (bounty) => bounty.invited.has(visit.user) && bounty.worker?.user !== visit.user && matches(bounty, SearchValue),
    ),
    query,
    (bounty) => invitationRow(bounty, visit),
  ),
);

serveSignedIn(hasNewInvitations, (_, visit) => ({
  ShowState: latest(visit).some(
    (bounty) =>
      bounty.invited.get(visit.user)?.isOpened === false && stateFor(bounty, visit.user) === BountyState.waiting,
  ),
}));

serve(getBountyState, ({ SJId }, visit) => {
  const bounty = bountyWith(SJId, visit);
  const state = stateFor(bounty, visit.user);
  const invitation = visit.user && bounty.invited.get(visit.user);
  if (invitation && state === BountyState.waiting) invitation.isOpened = true;
  return { Status: state };
});

const within = (from: number, to: number) => (state: number) => from <= state && state < to;
const employerTabs = [within(101, 200), within(200, 300), within(300, 400), within(400, 500)];

serveSignedIn(findOwnBounties, ({ SearchKey, PageType, ...query }, visit) =>
  rows(
    latest(visit).filter(
      (bounty) =>
        bounty.employer === visit.user && employerTabs[PageType - 1]?.(bounty.state) && matches(bounty, SearchKey),
    ),
    query,
    (bounty) => employerRow(bounty, visit),
  ),
);

serveSignedIn(findBountyOrders, ({ SearchValue, SJOrderRecordType, ...query }, visit) =>
  rows(
    latest(visit).filter(
      (bounty) =>
        bounty.worker?.user === visit.user &&
        employerTabs[Number(SJOrderRecordType)]?.(bounty.state) &&
        matches(bounty, SearchValue),
    ),
    query,
    (bounty) => workerRow(bounty, visit),
  ),
);

serveSignedIn(getBounty, ({ SJId }, visit) => bountyRecord(bountyWith(SJId, visit), visit));

// The employer's calls.

/** The terms that a user was last shown for a formula. The payment uses them, though market prices move on. */
const quotesOf = ({ user, world }: SignedVisit): Map<string, BountyTerms> =>
  world.part(`bounty quotes ${user.id}`, () => new Map());

function ownTerms(id: unknown, visit: SignedVisit): BountyTerms {
  const formula = formulasOf(visit.world).get(String(id));
  return formula?.owner === visit.user
    ? termsOf(formula, visit.world)
    : refuse(3002, ['该配方不存在', 'This formula doesn’t exist any more']);
}

serveSignedIn(getBountyFormula, ({ FormulaId }, visit) => {
  const terms = ownTerms(FormulaId, visit);
  quotesOf(visit).set(String(FormulaId), terms);
  return formulaRecord(makeBounty(visit.world, terms, { employer: visit.user, rate: 5 }), visit);
});

payable(payCalls.payBountyFurnaceDeposit, (sent, visit) => {
  const { user, world } = visit;
  const terms = quotesOf(visit).get(String(sent.FormulaId)) ?? ownTerms(sent.FormulaId, visit);
  const rate = Math.round(Number(sent.RewardRate) * 100);
  if (!(rate >= 5 && rate <= 20)) refuse(500, ['赏金比例为5%-20%', 'The bounty is 5% to 20% of the materials']);
  const receiver = sent.IsRetrieve ? chosenAccount(user, sent.ReceiveSteamID) : undefined;
  const bounty = makeBounty(world, terms, { employer: user, rate, receiver });
  const amount = bounty.cost + bounty.reward;
  if (fen(sent.PayMoney) !== amount)
    refuse(300201, ['材料价格已变动，请重新创建', 'The prices of the materials have changed. Please start again.']);
  return { amount: [[bounty, amount]], created: () => storeBounty(world, bounty), paid: () => publish(bounty, visit) };
});

/** A payment that comes twice, or after the bounty was cancelled, goes back. */
function publish(bounty: Bounty, { world }: SignedVisit): void {
  if (bountiesOf(world).get(bounty.id) !== bounty || bounty.state !== BountyState.unpaid)
    refuse(300201, ['该悬赏已支付或已取消', 'This bounty is paid already, or it was cancelled']);
  moveBounty(world, bounty, BountyState.waiting);
}

payable(payCalls.payBountyOrder, ({ ID }, visit) => {
  const bounty = ownBounty(ID, visit);
  if (bounty.state !== BountyState.unpaid) refuse(300201, ['该悬赏已支付', 'This bounty is paid already']);
  return { amount: [[bounty, bounty.cost + bounty.reward]], paid: () => publish(bounty, visit) };
});

serveSignedIn(cancelCall, ({ sjNum }, visit) => {
  const bounty = ownBounty(sjNum, visit);
  const isOpen = [BountyState.unpaid, BountyState.waiting].includes(stateFor(bounty, undefined));
  if (!isOpen)
    refuse(500, ['该悬赏已被接单，无法取消', 'Somebody has taken this bounty: it can’t be cancelled any more']);
  cancelBounty(visit.world, bounty);
  return true;
});

serveSignedIn(inviteWorker, ({ HandyManId, SJNum }, visit) => {
  const bounty = ownBounty(SJNum, visit);
  if (stateFor(bounty, undefined) !== BountyState.waiting)
    refuse(500, ['该悬赏当前无法邀请', 'Nobody can be invited to this bounty now']);
  const found = candidatesFor(bounty, visit).find(({ user }) => user.id === HandyManId);
  if (!found) return refuse(3002, ['该用户不存在', 'There is no such user']);
  invite(visit.world, bounty, found.user);
  return true;
});

serveSignedIn(markBountySeen, ({ sjNum }, visit) => {
  const bounty = ownBounty(sjNum, visit);
  if (!bounty.result) refuse(500, ['暂无汰换结果', 'There is no result yet']);
  bounty.isSeen = true;
  return true;
});

serveSignedIn(confirmBounty, ({ sjNum }, visit) => {
  const bounty = ownBounty(sjNum, visit);
  if (bounty.state !== BountyState.onDisplay) refuse(500, ['该悬赏已确认', 'This result is confirmed already']);
  bounty.isSeen = true;
  confirmResult(visit.world, bounty);
  return true;
});

// The worker's calls.

const accountOf = ({ user }: SignedVisit, steamId: unknown): SteamAccount =>
  user.accounts.find((account) => account.steamId === String(steamId)) ??
  refuse(900101, ['请先绑定Steam账号', 'Please add a Steam account first']);

serveSignedIn(getReceiveInfo, ({ SJNum, SteamId }, visit) => {
  const bounty = bountyWith(SJNum, visit);
  needFree(bounty, visit.user);
  const account = accountOf(visit, SteamId || bestAccount(bounty, visit.user).account?.steamId);
  return receiveRecord(bounty, account, visit);
});

serveSignedIn(checkMaterials, ({ SJNum, SteamId }, visit) => {
  const bounty = bountyWith(SJNum, visit);
  return matchSlots(bounty, accountOf(visit, SteamId)).size === bounty.slots.length;
});

serveSignedIn(matchMaterials, ({ SJNum, SteamId }, visit) =>
  [...matchSlots(bountyWith(SJNum, visit), accountOf(visit, SteamId))].map(([slot, asset]) => ({
    MatId: slot.id,
    MatchMaterial: stockItemRecord(asset, visit),
  })),
);

serveSignedIn(findStockForSlot, ({ SteamId, MatId, AddedAssetIds, ...query }, visit) => {
  const slot =
    latest(visit)
      .flatMap(({ slots }) => slots)
      .find(({ id }) => id === MatId) ?? refuse(3002, ['该材料位不存在', 'There is no such slot']);
  const found = itemsFor(slot, accountOf(visit, SteamId)).filter(({ id }) => !AddedAssetIds.includes(id));
  return { TotalRecord: found.length, PageResult: page(found, query).map((asset) => stockItemRecord(asset, visit)) };
});

payable(payCalls.payBountyDSDeposit, ({ SJNum, SteamId, ReceiveOrderMats }, visit) => {
  const { user, world } = visit;
  const bounty = bountyWith(SJNum, visit);
  const account = accountOf(visit, SteamId);
  /** One item for each slot, checked before and after the payment: it may take minutes, and the bounty may be gone by then. */
  const check = () => {
    needFree(bountyWith(SJNum, visit), user);
    const items = bounty.slots.flatMap((slot) => {
      const sent = ReceiveOrderMats.find(({ MatId }) => MatId === slot.id);
      return itemsFor(slot, account).find(({ id, stockId }) => id === sent?.AssetId && stockId === sent.StockId) ?? [];
    });
    if (new Set(items).size !== bounty.slots.length)
      refuse(500, ['部分材料已不可用，请重新添加', 'Some of these items aren’t free any more. Please choose again.']);
    return items;
  };
  check();
  return {
    amount: [[bounty, bounty.deposit]],
    reason: { flow: Flow.deposit },
    created: () => claimBounty(bounty, user),
    paid: () => takeBounty(world, bounty, { user, account }, check()),
  };
});
