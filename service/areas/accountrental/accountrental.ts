import { ComplaintState, getRental, RentalState } from '@/core/api/accountRentals';
import {
  getAccountFilters,
  getAccountState,
  getComplaintTypes,
  getRecommendedAccounts,
  getRentableAccount,
  getRentableAccounts,
  getRentalPrices,
  getRentals,
  sendComplaint,
  type ChosenFilterGroup,
  type RentAccountFilterGroup,
  type RentMarketQuery,
} from '@/screens/accountrental/api';
import { serve, serveSignedIn, refuse, type Visit } from '@service/core/dispatch';
import { drawPage, pages } from '@service/core/pages';
import { say, yuan } from '@service/records/records';
import {
  accountRentalsOf,
  accountsOf,
  accountWith,
  complain,
  findRental,
  isFree,
  rentalFor,
  type GameAccount,
} from '@service/trade/accountRentals/accountRentals';
import {
  accountDetail,
  accountRecord,
  pricesRecord,
  rentalRecord,
  rentalRow,
} from '@service/trade/accountRentals/records';
import type { Name } from '@service/world/terms';
import { matchesType, matchesWords, page } from '../home/market';
import { tips } from '../shell/tips';

tips[41] = [
  '<p><strong>如何登录？</strong></p><p>付款后复制解锁码，在电脑上打开上号器，粘贴解锁码即可自动登录。</p><p><strong>账号登不上怎么办？</strong></p><p>在订单详情中点击“撤单投诉”，核实后全额退款。</p><p><strong>到期会怎样？</strong></p><p>到期后自动下线，押金退回余额。到期前可以随时续租。</p>',
  '<p><strong>How do I log in?</strong></p><p>Copy the unlock code after payment, open the login tool on your computer, and paste it there.</p><p><strong>It doesn’t work. What now?</strong></p><p>Tap “Complain” on the order’s page. If the account really doesn’t work, you get all your money back.</p><p><strong>What happens at the end?</strong></p><p>You are logged out, and the deposit returns to your balance. You can renew at any time before.</p>',
];

/** The kinds of accounts, by a word in the type of their items. */
const kinds: Record<string, { name: Name; has: (account: GameAccount) => boolean }> = {
  knife: { name: ['匕首号', 'With a knife'], has: (account) => hasType(account, 'CSGO_Type_Knife') },
  gloves: { name: ['手套号', 'With gloves'], has: (account) => hasType(account, 'Type_Hands') },
  rifle: { name: ['步枪号', 'With rifles'], has: (account) => hasType(account, 'CSGO_Type_Rifle') },
  rich: { name: ['豪华号', 'Ten items or more'], has: ({ items }) => items.length >= 10 },
};
const hasType = ({ items }: GameAccount, key: string) => items.some(({ type }) => type.typeKey === key);

const lengths: Record<string, Name> = {
  1: ['1小时', '1 hour'],
  2: ['2小时内', 'Up to 2 hours'],
  3: ['3小时内', 'Up to 3 hours'],
};

serve(getAccountFilters, (_sent, visit) => {
  const own = (Value: string, name: Name): RentAccountFilterGroup => ({
    name: say(name, visit),
    multi_choose: 0,
    Value,
    list: [{ name: say(name, visit), value: '' }],
  });
  const listed = (
    Value: string,
    name: Name,
    multi_choose: number,
    options: [string, Name][],
  ): RentAccountFilterGroup => ({
    name: say(name, visit),
    multi_choose,
    Value,
    list: options.map(([value, words]) => ({ name: say(words, visit), value })),
  });
  return [
    own('price_min', ['最低价', 'Lowest price']),
    own('price_max', ['最高价', 'Highest price']),
    own('bmoney', ['免押金', 'No deposit']),
    own('qallow', ['可排位', 'Ranked allowed']),
    own('server_id', ['服务器', 'Server']),
    listed(
      'szq',
      ['账号类型', 'Kind of account'],
      1,
      Object.entries(kinds).map(([key, { name }]) => [key, name]),
    ),
    listed('min_hour', ['起租时长', 'Shortest rental'], 0, Object.entries(lengths)),
  ];
});

/** The conditions on the account itself. What isn't set holds for all. */
function matchesTerms(account: GameAccount, groups: readonly ChosenFilterGroup[]): boolean {
  const price = yuan(account.hourPrice);
  const tests: Record<string, (value: string, values: string[]) => boolean> = {
    price_min: (value) => price >= Number(value),
    price_max: (value) => price <= Number(value),
    bmoney: (value) => value !== '1' || !account.deposit,
    qallow: (value) => value !== '1' || account.isRanked,
    szq: (_value, values) => values.some((each) => kinds[each]?.has(account)),
    min_hour: (value) => account.minHours <= Number(value),
  };
  return groups.every(({ value: key, list }) => {
    const values = list.map(({ value }) => String(value));
    const [first = ''] = values;
    return first === '' || (tests[key]?.(first, values) ?? true);
  });
}

function matches(account: GameAccount, query: RentMarketQuery): boolean {
  const { SearchValue, Stickers, GetKLVFilters } = query;
  const types = account.items.map(({ type }) => type);
  return (
    types.some((type) => matchesType(type, query)) &&
    (!SearchValue || account.id === SearchValue || types.some((type) => matchesWords(type, SearchValue))) &&
    (Stickers ?? []).every(({ StickerId }) =>
      account.items.some(({ stickers }) => stickers.some(({ type }) => type.id === String(StickerId))),
    ) &&
    matchesTerms(account, GetKLVFilters ?? [])
  );
}

serve(getRentableAccounts, (query, visit) => {
  const { world } = visit;
  const found = [...accountsOf(world).values()].filter((account) => isFree(world, account) && matches(account, query));
  const down = query.SortType === 2 ? -1 : 1;
  if (query.SortType) found.sort((one, other) => (one.hourPrice - other.hourPrice) * down);
  return { PageResult: page(found, query).map((account) => accountRecord(account, visit)), TotalRecord: found.length };
});

serve(getRentableAccount, ({ KLVId }, visit) => accountDetail(accountWith(visit.world, KLVId), visit));
serve(getAccountState, ({ KLVId }, { world }) => ({ State: isFree(world, accountWith(world, KLVId)) ? 1 : 2 }));
serve(getRentalPrices, ({ KLVId }, visit) => pricesRecord(accountWith(visit.world, KLVId), visit));

serve(getRecommendedAccounts, ({ KLVId }, visit) => {
  const { world } = visit;
  const { hourPrice } = accountWith(world, KLVId);
  const distance = (account: GameAccount) => Math.abs(account.hourPrice - hourPrice);
  return [...accountsOf(world).values()]
    .filter((account) => account.id !== KLVId && isFree(world, account))
    .sort((one, other) => distance(one) - distance(other))
    .slice(0, 4)
    .map((account) => {
      const record = accountRecord(account, visit);
      return { ...record, IsAllowPW: record.KLVListInfo.IsAllowPW };
    });
});

serveSignedIn(getRentals, (query, visit: Visit) => {
  const found = [...accountRentalsOf(visit.world).values()]
    .filter(({ renter, state }) => renter === visit.user && (!query.Status || state === Number(query.Status)))
    .filter(({ num, account }) => matchesWords(account, query.QueryContent, `${num} ${account.id}`))
    .sort((one, other) => other.orderedAt - one.orderedAt);
  return { PageResult: page(found, query).map((rental) => rentalRow(rental, visit)), TotalRecord: found.length };
});

serveSignedIn(getRental, ({ orderId }, visit) =>
  rentalRecord(rentalFor(visit, findRental(visit.world, orderId)?.num ?? ''), visit),
);

interface Reasons {
  name: Name;
  about: Name;
  isPersonal?: boolean;
  reasons: Name[];
}

const complaints: Reasons[] = [
  {
    name: ['账号问题', 'The account'],
    about: [
      '无法登录或与描述不符，核实后全额退款',
      'It can’t be used, or isn’t as described: you get all your money back',
    ],
    reasons: [
      ['密码错误', 'Wrong password'],
      ['账号被封禁', 'It is banned'],
      ['饰品与描述不符', 'Items are missing'],
      ['账号被他人登录', 'Somebody else is logged in'],
    ],
  },
  {
    name: ['上号器问题', 'The login tool'],
    about: ['请附上报错截图', 'Please add a picture of the error'],
    reasons: [
      ['解锁码无效', 'The code doesn’t work'],
      ['上号器无法打开', 'The tool doesn’t start'],
    ],
  },
  {
    name: ['个人原因', 'Personal reasons'],
    about: ['租赁开始后可能无法退款', 'Once the time has begun, there may be no refund'],
    isPersonal: true,
    reasons: [
      ['不想玩了', 'I don’t want to play any more'],
      ['租错账号', 'I rented the wrong one'],
    ],
  },
];
const reasonId = (category: number, reason: number) => `${category + 1}0${reason + 1}`;

serveSignedIn(getComplaintTypes, ({ orderId }, visit) => {
  rentalFor(visit, orderId);
  return {
    ComplaintTypes: complaints.map(({ name, about, isPersonal = false, reasons }, category) => ({
      name: say(name, visit),
      CategoryDesc: say(about, visit),
      IsPersonalReason: isPersonal,
      list: reasons.map((reason, at) => ({ id: reasonId(category, at), name: say(reason, visit) })),
    })),
  };
});

serveSignedIn(sendComplaint, (sent, visit) => {
  const rental = rentalFor(visit, sent.OrderId);
  const category = complaints.find(({ reasons }, at) =>
    reasons.some((_, reason) => reasonId(at, reason) === String(sent.ComplaintType)),
  );
  if (!category || !sent.ComplaintContent || sent.ComplaintContent.length > 30)
    refuse(300104, ['投诉内容有误', 'This complaint isn’t complete']);
  if (!category!.isPersonal && !sent.ComplaintImages.length)
    refuse(300104, ['请上传投诉原因截图', 'Add pictures that show it']);
  if (rental.state !== RentalState.running || rental.complaint?.state === ComplaintState.open)
    refuse(300104, ['当前订单不能投诉', 'This order can’t be complained about now']);
  complain(visit.world, rental, sent.ComplaintContent);
  return true;
});

pages.push({
  path: '/login-tool',
  draw: (query) =>
    drawPage(
      query,
      '上号器 · Login tool',
      '<p>在电脑上打开，粘贴解锁码即可登录。<br>Open it on a computer, and paste the unlock code.</p>',
    ),
});
