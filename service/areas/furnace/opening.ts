/*
 * Turns formulas into furnaces, takes their deposits, and lists or cancels the user's own ones. A
 * formula that takes any wear is paid for first and its furnace opened on payment. Other formulas
 * can be opened through createFurnace as 'calculating', and once such a furnace is 'unpaid' its
 * deposit is paid in a separate call that moves it to pooling. A later top-up has its own payment,
 * and while one is owed no new furnace can be drafted.
 */
import {
  cancelFurnace,
  createFurnace,
  findOwedTopUp,
  findOwnFurnaces,
  getFurnaceFormula,
  getFurnaceNews,
} from '@/screens/furnace/open/api';
import { payCalls } from '@/screens/cashdesk/api';
import { checkFurnace } from '@/trade/furnace/api';
import type { FurnaceTerms } from '@/trade/furnace/payments';
import { FurnaceState, PublishState } from '@/trade/furnace/records';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { later } from '@service/core/later';
import { formulasOf, simulate, type Formula } from '@service/trade/formulas/formulas';
import {
  furnacesOf,
  makeFurnace,
  moveFurnace,
  openFurnace,
  payTopUp,
  removeFurnace,
  takesAnyWear,
  type Furnace,
} from '@service/trade/furnaces/furnaces';
import { codeOf, furnaceRecord, furnaceRow, ownFurnaces } from '@service/trade/furnaces/records';
import { payable } from '@service/trade/payments';
import { Flow, heldIn, settle } from '@service/trade/wallets';
import { chosenAccount } from '@service/world/people';
import { minute } from '@service/world/time';
import { page } from '../home/market';

/** Opening furnaces, their deposits, and the user's own ones. */

/** One's own formulas, and those that everybody can use. */
function formulaWith(id: unknown, { user, world }: SignedVisit): Formula {
  // Somebody else's private formula gets the same answer as a missing one. What is returned has a
  // wear for its materials, which the callers below rely on.
  const formula = formulasOf(world).get(String(id));
  if (!formula || (formula.owner !== user && !formula.isPublic))
    return refuse(3002, ['该配方不存在', 'This formula doesn’t exist any more']);
  return simulate(formula.materials, world).hasWear
    ? formula
    : refuse(500, [
        '配方材料缺少磨损值，无法创建熔炉',
        'A material of this formula has no wear: no furnace can be made of it',
      ]);
}

// The result is true or a refusal, since formulaWith doesn't return without a formula.
serveSignedIn(checkFurnace, ({ formulaId }, visit) => !!formulaWith(formulaId, visit));

serveSignedIn(getFurnaceFormula, ({ FormulaID }, visit) => {
  // The preview makes a furnace just to read its record. It never goes through openFurnace, so
  // asking for a preview opens nothing.
  const formula = formulaWith(FormulaID, visit);
  const { HLMaterials, HLResult, AllMaterialPrice, SimulaResultMaxPrice } = furnaceRecord(
    makeFurnace({ owner: visit.user, formula }, visit.world),
    visit,
  );
  const IsNoWear = takesAnyWear(formula, visit.world);
  return { HLMaterials, HLResult, IsNoWear, AllMaterialPrice, SimulaResultMaxPrice };
});

/**
 * A top-up whose payment is under way doesn't count as owed. Meanwhile it is neither announced by
 * findOwedTopUp nor in the way of a new furnace.
 */
const owingOf = ({ user, world }: SignedVisit): Furnace | undefined =>
  [...furnacesOf(world).values()].find(({ owner, topUp }) => owner === user && topUp && !topUp.isBeingPaid);

serveSignedIn(findOwedTopUp, (_sent, visit) => {
  const furnace = owingOf(visit);
  return {
    Has: !!furnace,
    FurnaceID: furnace?.id ?? '',
    FurnaceNum: furnace?.num ?? '',
    Title: furnace?.title ?? '',
  };
});

/** Checks what a new furnace is to be like. Nothing is stored yet. */
function draftFurnace(sent: Partial<FurnaceTerms & { AllowReplace: boolean }>, visit: SignedVisit): Furnace {
  // The checks for creating and for paying are the same, and they run before the furnace is made.
  // The refusals have no return, so the code relies on refuse to end the request.
  const { user, world } = visit;
  const formula = formulaWith(sent.FormulaID, visit);
  if (owingOf(visit))
    refuse(500, ['您有熔炉待补缴押金，请先补缴', 'One of your furnaces still owes a deposit. Please pay that first.']);
  // A missing or empty rate is 0. The range is tested in the negative so that text that isn't a
  // number is refused too: NaN fails both comparisons.
  const openRate = Number(sent.FurnaceOpenRate || 0);
  if (!(openRate >= 0 && openRate <= 10)) refuse(500, ['开炉费比例为0-10%', 'The owner’s fee is 0 to 10%']);
  const title = sent.Title ?? '';
  if (title.length > 10) refuse(500, ['熔炉标题最多10个字', 'The title has 10 characters at most']);
  // Public is the default: only the private PublishState, sent as a string or a number, makes the
  // furnace private.
  return makeFurnace(
    {
      owner: user,
      formula,
      receiver: chosenAccount(user, sent.ReceiveSteamID),
      title,
      openRate,
      isPublic: String(sent.PublishState) !== PublishState.private,
      isFreeAfterLoss: sent.IsFreeOpenFee,
      takesSubstitutes: sent.AllowReplace,
    },
    world,
  );
}

// No deposit is taken here. It becomes payable through payFurnaceWearDeposit once the state is
// 'unpaid'.
serveSignedIn(createFurnace, (sent, visit) => {
  openFurnace(draftFurnace(sent, visit), 'calculating', visit.world);
  return true;
});

// Only for formulas that take any wear, as their deposit is known in advance. The drafted furnace
// already has its id, so the response can name it although it is opened only when the payment
// arrives.
payable(payCalls.payFurnaceDeposit, (sent, visit) => {
  const furnace = draftFurnace(sent, visit);
  if (!takesAnyWear(furnace.formula, visit.world))
    refuse(500, ['该配方的押金需在创建后计算', 'This furnace’s deposit is worked out after it was opened']);
  return {
    amount: [[furnace, furnace.deposit]],
    reason: { flow: Flow.deposit },
    paid: () => openFurnace(furnace, FurnaceState.pooling, visit.world),
    response: { FurnaceID: furnace.id },
    id: furnace.id,
  };
});

/**
 * A furnace of somebody else is refused like one that doesn't exist.
 */
const ownFurnace = (id: unknown, { user, world }: SignedVisit): Furnace => {
  const furnace = furnacesOf(world).get(String(id));
  return furnace?.owner === user
    ? furnace
    : refuse(3002, ['该熔炉不存在或已取消', 'This furnace doesn’t exist any more']);
};

payable(payCalls.payFurnaceWearDeposit, ({ FurnaceID }, visit) => {
  const furnace = ownFurnace(FurnaceID, visit);
  // This guards the creation of the payment only. The furnace can still be cancelled before the
  // money arrives.
  if (furnace.state !== 'unpaid')
    refuse(300201, ['该熔炉的押金已缴纳或已过期', 'This deposit is paid already, or its time is over']);
  return {
    amount: [[furnace, furnace.deposit]],
    reason: { flow: Flow.deposit },
    // The furnace has existed since createFurnace, so it is moved to its next state here and not
    // opened again.
    paid: () => moveFurnace(furnace, FurnaceState.pooling, visit.world),
    response: { FurnaceID: furnace.id },
    id: furnace.id,
  };
});

/** A payment that nobody finishes counts as owed again. */
const UNDER_WAY = 2 * minute;

// The top-up is held on to from the start, so that the later steps deal with the same debt that
// set the amount.
payable(payCalls.payFurnaceDepositeExtendsPay, ({ FurnaceID }, visit) => {
  const furnace = ownFurnace(FurnaceID, visit);
  const topUp = furnace.topUp ?? refuse(300201, ['该熔炉无需补缴押金', 'This furnace owes nothing']);
  return {
    amount: [[furnace, topUp.due]],
    reason: { flow: Flow.deposit },
    // Marks the debt as being paid once the payment exists, and takes the mark off after two
    // minutes whether or not it was paid. From then on an unpaid one blocks new furnaces again.
    created: () => {
      topUp.isBeingPaid = true;
      later(UNDER_WAY, () => (topUp.isBeingPaid = false));
    },
    paid: () => {
      // Compared as an object, not by its amount: if the debt was settled or replaced in the
      // meantime, this payment no longer belongs to it and is refused.
      if (furnace.topUp !== topUp) refuse(300201, ['该熔炉无需补缴押金', 'This furnace owes nothing']);
      payTopUp(furnace, visit.world);
    },
    response: { FurnaceID: furnace.id },
    id: furnace.id,
  };
});

/** The tab of the user's own furnaces that shows one. */
const tabs: Partial<Record<FurnaceState, string>> = { '301': '300', '401': '400', '402': '400' };
/**
 * Several codes can share a tab: '301' is found under '300', and '401' and '402' under '400'. A
 * code that isn't in the table is its own tab.
 */
const tabOf = (furnace: Furnace) => tabs[codeOf(furnace)] ?? codeOf(furnace);

serveSignedIn(getFurnaceNews, (_sent, { user, world }) => {
  // These can include furnaces that the user doesn't own, so the first two marks check the owner.
  // The third is for results that the user hasn't seen yet, whoever owns the furnace.
  const own = ownFurnaces(world, user);
  return {
    ListA: own.some(({ state, owner }) => state === 'unpaid' && owner === user),
    ListB: own.some(({ state, owner }) => state === FurnaceState.tradingUp && owner === user),
    ListC: own.some(({ state, seenBy }) => state === FurnaceState.onDisplay && !seenBy.has(user.id)),
    ListD: false,
  };
});

serveSignedIn(findOwnFurnaces, ({ HL_FurnaceState, FurnaceMasterName, ...query }, visit) => {
  // Without a name the search text is empty, and as every name includes the empty string, no
  // furnace is left out by it.
  const name = (FurnaceMasterName ?? '').trim().toLowerCase();
  const found = ownFurnaces(visit.world, visit.user).filter(
    (furnace) => tabOf(furnace) === HL_FurnaceState && furnace.owner.name.toLowerCase().includes(name),
  );
  return {
    TotalRecord: found.length,
    PageResult: page(found, { PageIndex: Number(query.PageIndex), PageSize: Number(query.PageSize) }).map((furnace) =>
      furnaceRow(furnace, visit),
    ),
  };
});

// All refusals come before money or furnace are touched. Cancelling is possible while clients see
// the furnace as pooling, which covers an unpaid one, and nobody has added to a slot.
serveSignedIn(cancelFurnace, ({ furnaceId }, visit) => {
  const furnace = ownFurnace(furnaceId, visit);
  if (furnace.takeResult)
    return refuse(500, ['请在云汰换中终止', 'It is one of your cloud trade-ups. Please end it there.']);
  if (codeOf(furnace) !== FurnaceState.pooling || furnace.slots.some(({ by }) => by))
    return refuse(500, ['已有用户添加材料，无法取消', 'Somebody has added something: it can’t be cancelled any more']);
  // The amount comes from what is really held, not from furnace.deposit: before the deposit is
  // paid nothing is held, and the refund is left out.
  const deposit = heldIn(visit.world, furnace);
  if (deposit) settle(visit.world, furnace, [[visit.user, deposit, { flow: Flow.refund }]]);
  // Removed last, after the deposit held under this furnace has been paid back.
  removeFurnace(furnace, visit.world);
  return true;
});
