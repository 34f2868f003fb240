import {
  BountyRole,
  BountyState,
  type BountyDetail,
  type BountyFormulaInfo,
  type BountyFormulaItem,
  type BountyHiredThug,
  type BountyInvitation,
  type BountyOrder,
  type BountyReceiveInfo,
  type BountyRow,
  type BountyStockItem,
  type HallBounty,
  type OwnBounty,
} from '@/screens/bounty/records';
import type { SignedVisit, Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { Asset, ItemType, SteamAccount, User } from '@service/world';
import { hash } from '@service/world/random';
import { levelOf } from '@service/world/people';
import { bestAccount, stateFor, type Bounty, type BountySlot, type BountyTerms } from './bounties';
import { gradeOf, priceOf, type Outcome } from '../formulas/formulas';
import { boxOf } from '../formulas/records';
import { steamProfile } from '../orders/records';

/** API records of bounties. */

const secondsLeft = ({ endsAt }: Bounty): number | null =>
  Number.isFinite(endsAt) ? Math.max(0, Math.round((endsAt - Date.now()) / 1000)) : null;

const itemRecord = (type: ItemType, price: number, home: ItemType, visit: Visit): BountyFormulaItem => {
  const box = boxOf(type.collection ? type : home, visit);
  return {
    Icon: iconOf(type),
    GoodsImg: iconOf(type),
    SPName: say(type.name, visit),
    WeaponBoxName: box ? say(box.name, visit) : '',
    Property: propertiesOf(type, visit),
    MinPrice: yuan(price),
    ReferencePrice: yuan(price),
    WearValue: null,
    SpecialStyle: asText(0),
    OutputProbability: 0,
  };
};

const wearRecord = ({ wear }: BountySlot) => ({ MinWear: wear[0], MaxWear: wear[1] });

const materialRecord = ({ material }: BountySlot, visit: Visit): BountyFormulaItem =>
  itemRecord(material.type, priceOf(material.type, visit.world), material.type, visit);

const outcomeRecord = (
  { type, wear, chance, value }: Outcome & { value: number },
  { formula }: BountyTerms,
  visit: Visit,
): BountyFormulaItem => ({
  ...itemRecord(type, value, formula.materials[0]!.type, visit),
  WearValue: wear ?? null,
  OutputProbability: chance,
});

const outcomeRecords = (bounty: Bounty, visit: Visit): BountyFormulaItem[] =>
  bounty.outcomes.map((outcome) => outcomeRecord(outcome, bounty, visit));

export const formulaRecord = (bounty: Bounty, visit: Visit): BountyFormulaInfo => ({
  Materials: bounty.slots.map((slot) => ({ ...materialRecord(slot, visit), MatWear: wearRecord(slot) })),
  Results: outcomeRecords(bounty, visit),
  AllMaterialPrice: yuan(bounty.cost),
  SimulaResultMaxPrice: yuan(bounty.deposit),
});

const bestOf = ({ outcomes }: BountyTerms) => outcomes.reduce((one, other) => (other.value > one.value ? other : one));

/** The employer's Steam account, for the worker. */
const partnerOf = ({ receiver, employer }: Bounty) => receiver ?? employer.accounts[0];

/** Whether the employer gets the item: not when the worker hasn't delivered it. */
const isRetrieved = ({ receiver, isUndelivered }: Bounty) => !!receiver && !isUndelivered;

/** What the rows of all lists have. */
function row(bounty: Bounty, account: SteamAccount | undefined, visit: Visit): BountyRow {
  const { type } = bestOf(bounty);
  const values = bounty.outcomes.map(({ value }) => value);
  return {
    ID: bounty.id,
    SteamId: account?.steamId ?? '',
    Checked: bounty.isSeen,
    Rarity: gradeOf(type),
    GoodsImage: iconOf(type),
    Property: propertiesOf(type, visit),
    CapitalPreservationRate: bounty.breakEven,
    MinIncome: yuan(Math.max(0, bounty.cost - Math.min(...values))),
    MaxIncome: yuan(Math.max(0, Math.max(...values) - bounty.cost)),
    RewardMoney: yuan(bounty.reward),
    IsRetrieve: isRetrieved(bounty),
  };
}

export function hallRow(bounty: Bounty, visit: Visit): HallBounty {
  const { account, match } = bestAccount(bounty, visit.user);
  return {
    ...row(bounty, account, visit),
    Checked: true,
    SynthesisRate: bounty.success,
    AllMatRefPrice: yuan(bounty.cost),
    Deposit: yuan(bounty.deposit),
    Compatibility: visit.user ? match : null,
  };
}

export const invitationRow = (bounty: Bounty, visit: SignedVisit): BountyInvitation => ({
  ...hallRow(bounty, visit),
  UserProfile: bounty.employer.avatar,
  UserName: bounty.employer.name,
  IsNew: !bounty.invited.get(visit.user)?.isOpened,
});

export const workerRow = (bounty: Bounty, visit: Visit): BountyOrder => ({
  ...row(bounty, bounty.worker!.account, visit),
  Img: '',
  State: bounty.state,
  Status: bounty.state,
  SynthesisRate: bounty.success,
  AllMatRefPrice: yuan(bounty.cost),
  Deposit: yuan(bounty.deposit),
  ReplaceFailReason: bounty.failure ? say(bounty.failure, visit) : '',
  LeftTime: secondsLeft(bounty),
  EmploySteamId: partnerOf(bounty)?.steamId ?? '',
  IsCalculate: false,
  FurnaceState: '',
});

export function employerRow(bounty: Bounty, visit: Visit): OwnBounty {
  const { state, worker, result, cost, reward } = bounty;
  return {
    ...row(bounty, bounty.receiver, visit),
    Img: '',
    Status: stateFor(bounty, visit.user),
    MaxOutRate: bounty.success,
    // What the employer pays at first is the fee and the bounty in one.
    MatsPrice: yuan(state === BountyState.unpaid ? cost + reward : cost),
    Deposite: yuan(bounty.deposit),
    RemainingTime: secondsLeft(bounty),
    ReceivingUserHead: worker?.user.avatar ?? '',
    ReceivingUserName: worker?.user.name ?? '',
    Level: worker ? levelOf(worker.user) : 0,
    HashName: result?.type.hashName ?? '',
    GoodsImg: result ? iconOf(result.type) : '',
    SPName: result ? say(result.type.name, visit) : '',
  };
}

const CANDIDATES = 8;

/** Traders whom the employer can invite, those with most of the materials first. */
export const candidatesFor = ({ id, employer }: Bounty, { world }: Visit): { user: User; match: number }[] =>
  world.traders
    .filter((user) => user !== employer)
    .map((user) => ({ user, order: hash(`${id} ${user.id}`) }))
    .sort((one, other) => one.order - other.order)
    .slice(0, CANDIDATES)
    .map(({ user, order }) => ({ user, match: 40 + (order % 13) * 5 }))
    .sort((one, other) => other.match - one.match);

const candidateRecord = ({ invited }: Bounty, { user, match }: { user: User; match: number }): BountyHiredThug => {
  const count = 5 + (hash(`${user.id} trade-ups`) % 80);
  return {
    HandyManId: user.id,
    UserProfile: user.avatar,
    UserName: user.name,
    ReplaceLevel: levelOf(user),
    CapitalPreservationCount: Math.round(count * (0.3 + levelOf(user) / 10)),
    FurnaceCount: count,
    Compatibility: match,
    HiredThugState: invited.has(user) ? 2 : 1,
  };
};

const partnerRecord = (account: SteamAccount) => {
  const { SteamName, SteamHead, JoinTime = '' } = steamProfile(account);
  return {
    SteamId: account.steamId,
    SteamNickName: SteamName,
    SteamImage: SteamHead,
    SteamJoinTime: JoinTime.slice(0, 10),
  };
};

export function bountyRecord(bounty: Bounty, visit: SignedVisit): BountyDetail {
  const { employer, worker, result, cost, reward } = bounty;
  const { user } = visit;
  const role = employer === user ? BountyRole.employer : worker?.user === user ? BountyRole.worker : 0;
  const partner = partnerOf(bounty);
  return {
    SJNum: bounty.id,
    State: stateFor(bounty, user),
    SJRole: role,
    FormulaId: bounty.formula.id,
    CapitalPreservationRate: bounty.breakEven,
    AllMatRefPrice: yuan(cost),
    SimulaMaxResultPrice: yuan(bounty.deposit),
    SJPrice: yuan(reward),
    // Who has taken it had everything.
    CapCount: role === BountyRole.worker ? 10 : Math.floor(bestAccount(bounty, user).match / 10),
    IsRetrieve: isRetrieved(bounty),
    ExpirationTime: secondsLeft(bounty),
    SJReplaceSteamInfo: role === BountyRole.worker && partner ? partnerRecord(partner) : null,
    SJMaterials: bounty.slots.map((slot) => ({ ...materialRecord(slot, visit), FurnaceMatWear: wearRecord(slot) })),
    SJResult: outcomeRecords(bounty, visit),
    SJRealResult: result ? [outcomeRecord(result, bounty, visit)] : [],
    SJHiredThugs:
      role === BountyRole.employer && !worker
        ? candidatesFor(bounty, visit).map((candidate) => candidateRecord(bounty, candidate))
        : [],
  };
}

export const receiveRecord = (bounty: Bounty, account: SteamAccount, visit: Visit): BountyReceiveInfo => ({
  SJNum: bounty.id,
  SteamId: account.steamId,
  SteamNackName: account.name,
  SteamAvator: account.avatar,
  Deposite: yuan(bounty.deposit),
  MatsPrice: yuan(bounty.cost),
  RewardMoney: yuan(bounty.reward),
  RewardRate: bounty.rate / 100,
  Materials: bounty.slots.map((slot) => {
    const { type } = slot.material;
    const price = yuan(priceOf(type, visit.world));
    return {
      ID: slot.id,
      SPName: say(type.name, visit),
      Property: propertiesOf(type, visit),
      MatWear: wearRecord(slot),
      RefPrice: price,
      ReferencePrice: price,
    };
  }),
});

export const stockItemRecord = ({ id, stockId, type, wear }: Asset, visit: Visit): BountyStockItem => ({
  AssetId: id,
  StockId: stockId,
  Name: say(type.name, visit),
  Icon: iconOf(type),
  GoodsImg: iconOf(type),
  Wear: wear,
  RefPrice: yuan(priceOf(type, visit.world)),
  Propertys: propertiesOf(type, visit),
});
