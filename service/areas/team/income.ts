import {
  checkInventoryForSettlement,
  getIncomeRecords,
  getIncomeSources,
  getIncomeStatistic,
  getJoinedSubsidies,
  getSpbAction,
  getSpbConfig,
  getSpbIncome,
  getSubsidyNews,
  getTeamRules,
  getTotalIncome,
  settleIncome,
  type IncomeRecord,
} from '@/screens/team/api';
import { refuse, serve, serveSignedIn } from '@service/core/dispatch';
import { pages, saying } from '@service/core/pages';
import { fen, say, yuan } from '@service/records/records';
import { isActivated, listedBy, listedValue, teamOf } from '@service/trade/teams';
import { Flow, grant } from '@service/trade/wallets';
import type { User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, minute, serverTime } from '@service/world/time';
import { page } from '../home/market';
import { webPage } from '../home/notices';
import { tips } from '../shell/tips';
import { VOUCHER } from './teams';

/** What goods on sale bring in a day, as a fraction of their price. */
const RATE = 0.0003;
/** Here a day's income comes in ten minutes, so that there is always something to settle. */
const SPEED = 144;

const sources: Record<number, Name> = {
  0: ['全部', 'All'],
  101: ['上架收益', 'Listings'],
  102: ['成交收益', 'Sales'],
  103: ['团队收益', 'Team'],
  201: ['结算', 'Settled'],
};

interface Income {
  source: number;
  type: 1 | 2 | 3;
  /** Fen. */
  value: number;
  isInvalid?: boolean;
  at: number;
}

interface Earnings {
  /** The newest first. */
  records: Income[];
  /** Fen that can be settled. */
  balance: number;
  paidUntil: number;
  token?: { text: string; amount: number };
}

const random = randomFrom(`income ${Date.now()}`);

function earningsOf(world: World, user: User): Earnings {
  const earnings = world.part(`earnings ${user.id}`, (): Earnings => {
    const history = randomFrom(`earnings ${user.id}`);
    const count = user.accounts.length > 2 ? 64 : 0;
    const records = Array.from({ length: count }, (_, at): Income => {
      const type = at % 11 === 10 ? 2 : at % 17 === 16 ? 3 : 1;
      return {
        source: type === 2 ? 201 : history.pick([101, 101, 102, 103]),
        type,
        value: history.whole(type === 2 ? 400 : 20, type === 2 ? 2_000 : 380),
        isInvalid: type === 1 && at % 23 === 22,
        // At least one for each day.
        at: world.start - (at + 1) * 0.9 * day,
      };
    });
    return { records, balance: count ? 1_286 : 0, paidUntil: world.start - 20 * minute };
  });
  if (isActivated(world, user)) {
    const now = Math.floor(Date.now() / minute) * minute;
    // What has come on sale since then has earned for less long.
    const earned = listedBy(user).map(
      ({ price, listedAt }) => price * Math.max(0, now - Math.max(earnings.paidUntil, listedAt)),
    );
    const value = Math.floor((earned.reduce((sum, each) => sum + each, 0) * RATE * SPEED) / day);
    if (value > 0) {
      earnings.paidUntil = now;
      earnings.balance += value;
      earnings.records.unshift({ source: 101, type: 1, value, at: now });
    }
  }
  return earnings;
}

const total = ({ records }: Earnings) =>
  records.reduce((sum, { type, value, isInvalid }) => sum + (type === 1 && !isInvalid ? value : 0), 0);

serveSignedIn(getTotalIncome, (_sent, { world, user }) => yuan(total(earningsOf(world, user))));
serveSignedIn(getJoinedSubsidies, (_sent, { world, user }) => ({
  InvitationRewards: isActivated(world, user),
  TeamLuckyBags: !!teamOf(world, user),
  InfluencerSubsidies: false,
  FreeWithdrawal: user.certified,
  PurchaseSubsidies: isActivated(world, user),
}));

const subsidies: Name[] = [
  ['团队福利', 'Team gift'],
  ['邀请奖励', 'Invitation'],
  ['求购补贴', 'Requests'],
  ['上架收益', 'Listings'],
];
serve(getSubsidyNews, (_sent, visit) => {
  const news = randomFrom(`news ${Math.floor(Date.now() / (10 * minute))}`);
  return Array.from({ length: 14 }, () => {
    const { name, avatar } = news.pick(visit.world.traders);
    return {
      UserHade: avatar,
      UserName: `${name.slice(0, 1)}***`,
      SubSidyType: say(news.pick(subsidies), visit),
      UserIncome: yuan(news.whole(30, 6_800)).toFixed(2),
    };
  });
});

serve(getSpbConfig, () => ({
  IncomeConfig: { FixedRatio: RATE },
  WithdrawalVoucherConfig: { WithdrawalVoucherAmount: yuan(VOUCHER) },
}));

const aboutProgramme: Name = [
  '<p><strong>饰品宝是什么？</strong></p><p>上架饰品即可获得收益，饰品越多、在售时间越长，收益越高。收益可随时结算到钱包余额。</p>',
  '<p><strong>What is Treasure?</strong></p><p>Whatever you have on sale earns a little each day. You can settle it into your wallet at any time.</p>',
];
const aboutTeams: Name = [
  '<p><strong>团队规则</strong></p><p>1. 加入团队后，收益率随团队规模提升。</p><p>2. 团长可用团队额度为成员兑换提现券、发送福袋。</p>',
  '<p><strong>Teams</strong></p><p>1. In a team you earn more, and the larger it is the more you earn.</p><p>2. Its leader can turn the team’s limit into withdrawal vouchers and lucky bags.</p>',
];
serve(getSpbAction, (_sent, visit) => ({ ActionText: say(aboutProgramme, visit) }));
serve(getTeamRules, (_sent, visit) => ({ ActionText: say(aboutTeams, visit) }));
tips[19] = aboutProgramme;

serveSignedIn(getSpbIncome, ({}, { world, user }) => {
  const { records } = earningsOf(world, user);
  const value = listedValue(user);
  const date = serverTime(Date.now() - day).slice(0, 10);
  const yesterday = records.filter(
    ({ type, at, isInvalid }) => type === 1 && !isInvalid && serverTime(at).startsWith(date),
  );
  return {
    Amount: yuan(value),
    YesterDayIncome: yuan(yesterday.reduce((sum, record) => sum + record.value, 0)),
    EstimatedIncome: yuan(Math.floor(value * RATE)),
  };
});

serveSignedIn(getIncomeStatistic, (_sent, { world, user }) => {
  const earnings = earningsOf(world, user);
  return { IncomeAmount: yuan(total(earnings)), balance: yuan(earnings.balance) };
});

serveSignedIn(getIncomeSources, (_sent, visit) =>
  Object.entries(sources).map(([code, name]) => ({ ResourceCode: Number(code), ResourceName: say(name, visit) })),
);

serveSignedIn(getIncomeRecords, ({ Date: month, RecordType, Status, RecordSource, PageIndex, PageSize }, visit) => {
  const [year = '', number = ''] = month.split('-');
  const wanted = `${year}-${number.padStart(2, '0')}`;
  const found = earningsOf(visit.world, visit.user).records.filter(
    ({ at, type, isInvalid, source }) =>
      serverTime(at).startsWith(wanted) &&
      (!Number(RecordType) || type === Number(RecordType)) &&
      (Number(Status) !== 3 || !!isInvalid) &&
      (!Number(RecordSource) || source === Number(RecordSource)),
  );
  const record = ({ source, type, value, isInvalid, at }: Income): IncomeRecord => ({
    RecordName: say(sources[source]!, visit),
    RecordType: type,
    IncomeValue: yuan(value),
    Status: isInvalid ? 3 : 1,
    CreateTime: serverTime(at),
    ExpireTime: type === 1 ? (source === 101 ? '9999-12-31' : serverTime(at + 90 * day).slice(0, 10)) : '',
  });
  return {
    PageResult: page(found, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map(record),
    TotalRecord: found.length,
  };
});

serveSignedIn(checkInventoryForSettlement, (_sent, { world, user }) => {
  const earnings = earningsOf(world, user);
  if (!earnings.balance) refuse(1, ['暂无可结算的收益', 'There is nothing to settle yet']);
  earnings.token = { text: random.digits(16), amount: earnings.balance };
  return { Token: earnings.token.text, SpbBalance: yuan(earnings.token.amount).toFixed(2) };
});

serveSignedIn(settleIncome, ({ Token, Balance }, { world, user }) => {
  const earnings = earningsOf(world, user);
  if (!user.certified) refuse(4002, ['请先完成实名认证', 'Please verify your identity first']);
  const { token } = earnings;
  if (token?.text !== Token || fen(Balance) !== token.amount) return refuse(1, ['请重新结算', 'Please settle again']);
  earnings.token = undefined;
  earnings.balance -= token.amount;
  earnings.records.unshift({ source: 201, type: 2, value: token.amount, at: Date.now() });
  grant(world, user, token.amount, { flow: Flow.adjusted });
  return true;
});

const guide: Name = [
  '<h2>收益从哪里来</h2><p>饰品上架后，每天按参考价值获得收益。加入团队，收益率更高。</p><h2>怎么到钱包</h2><p>在收益明细中点击“结算”，收益立即转入钱包余额。</p><h2>什么不计入</h2><p>价格远高于参考价的饰品，以及已下架的饰品。</p>',
  '<h2>Where the income comes from</h2><p>Whatever you have on sale earns a share of its reference value each day. In a team the share is higher.</p><h2>How you get it</h2><p>Tap “Settle” in the records of your income: it is in your wallet at once.</p><h2>What doesn’t count</h2><p>Items far above their reference price, and those that you have taken off sale.</p>',
];
pages.push({
  path: '/helpdetail/goods-treasure',
  draw: (query) =>
    webPage(say(['一分钟读懂饰品宝', 'Treasure in a minute'], saying(query)), say(guide, saying(query)), query),
});

const aboutRequests: Name = [
  '<p>通过求购买到的预售饰品在保护期内转售时，平台补贴部分差价。补贴在成交后自动到账。</p>',
  '<p>When you resell an item that a purchase request has brought you, the platform pays a part of the difference. It comes automatically after the sale.</p>',
];
pages.push({
  path: '/resale_subsidy',
  draw: (query) =>
    webPage(say(['求购补贴', 'Purchase subsidy'], saying(query)), say(aboutRequests, saying(query)), query),
});
