import {
  findNotices,
  getAdverts,
  getLinkInformation,
  getNotice,
  getScrollNotices,
  type Advert,
  type AdvertList,
} from '@/core/api/notices';
import { recordSearch } from '@/screens/home/api';
import { getMenus, type HomeMenuEntry } from '@/core/api/homeMenu';
import { serve, refuse, type Visit } from '@service/core/dispatch';
import { noticeContent, noticesOf, noticeWithId } from './notices';
import { banner, menuIcon } from '@service/pictures/address';
import { pageLink, say } from '@service/records/records';
import { itemGroups, type Name } from '@service/world/terms';
import { serverTime } from '@service/world/time';

const coolDownZone = pageLink('/HomeMarket', { type: 'buy', is0Cd: true });
const transferZone = pageLink('/HomeMarket', { type: 'buy', isRentTransfer: true });

type Address = string | ((visit: Visit) => string);
const addressOf = (address: Address, visit: Visit) => (typeof address === 'string' ? address : address(visit));

/** A link that opens the market with a preset filter. */
const preset =
  (group: keyof typeof itemGroups) =>
  ({ origin }: Visit) =>
    `${origin}?${JSON.stringify({ type: 1, TypeId: itemGroups[group].key, SubTypeId: '' })}`;
const guide = ({ origin, language }: Visit) => `${origin}/guide?language=${language}`;

/** The four menus of the buy page (1) and of the rent page (2). */
const menus: [page: 1 | 2, icon: string, name: Name, address: Address, opensFilter?: true][] = [
  [1, 'guide', ['新手指南', 'Guide'], guide],
  [1, 'knife', ['匕首专区', 'Knives'], preset('knife')],
  [1, 'cooldown', ['0 CD 专区', '0 CD'], coolDownZone],
  [1, 'transfer', ['租赁过户', 'Leases'], transferZone],
  [2, 'deposit', ['免租专区', 'Rent-free'], pageLink('/FreeDepositPage')],
  [2, 'rent', ['小时租', 'Accounts'], pageLink('/HomeRentMarket')],
  [2, 'sticker', ['印花搜枪', 'By sticker'], ({ origin }) => `${origin}?${JSON.stringify({ type: 2 })}`, true],
  [2, 'furnace', ['幸运合炉', 'Lucky'], pageLink('/LuckyReplaceContaier')],
];

serve(getMenus, (_sent, visit) =>
  menus.map(([BelongTo, icon, name, address, opensFilter]): HomeMenuEntry => ({
    Name: say(name, visit),
    Icon: menuIcon(icon),
    Url: addressOf(address, visit),
    Type: 1,
    IsNewWindow: !opensFilter,
    IsUsable: true,
    BelongTo,
  })),
);

interface AdvertText {
  design: number;
  /** Title, a line below it, and the words on the button. */
  lines: readonly Name[];
  href: string;
  /** Another image format than a banner's. */
  draw?: typeof banner;
}

/** Banners by the position number that a page requests. An area adds its own. */
export const adverts: Record<string, [list: AdvertList, ads: readonly AdvertText[]]> = {
  9: [
    'MobileBuyAdList',
    [
      {
        design: 5,
        lines: [
          ['武器箱', 'Weapon cases'],
          ['现在开箱，饰品归您', 'Open them here, and keep what comes out'],
          ['去开箱', 'Open a case'],
        ],
        href: pageLink('/BoxContainer'),
      },
      {
        design: 1,
        lines: [
          ['0 CD 专区', 'The 0 CD zone'],
          ['冷却中的饰品，现在就能订', 'Reserve it before it cools down'],
          ['去看看', 'Have a look'],
        ],
        href: coolDownZone,
      },
      {
        design: 2,
        lines: [
          ['买下租约', 'Buy a leased item'],
          ['饰品归您，租金也归您', 'The item is yours, and so is its rent'],
          ['逛专区', 'Browse'],
        ],
        href: transferZone,
      },
      {
        design: 7,
        lines: [
          ['云汰换', 'Cloud trade-ups'],
          ['配方交给云端，材料大家来凑', 'Your formula, everybody’s materials'],
          ['放入配方', 'Add a formula'],
        ],
        href: pageLink('/CloudReplaceContainer'),
      },
      {
        design: 6,
        lines: [
          ['打包专区', 'Packages'],
          ['一次买齐，比单件更省', 'Several items for less than one by one'],
          ['去淘货', 'Browse'],
        ],
        href: pageLink('/PackageZoneView'),
      },
    ],
  ],
  10: [
    'MobileRentAdList',
    [
      {
        design: 4,
        lines: [
          ['信用好，免押金', 'No deposit'],
          ['履约越好，额度越高', 'Your record counts instead'],
          ['了解规则', 'How it works'],
        ],
        href: pageLink('/NoticeDetail', { id: '5', noticeType: 1 }),
      },
      {
        design: 5,
        lines: [
          ['先租后买', 'Try it first'],
          ['一天几元，换把新武器', 'A new weapon for a few yuan a day'],
          ['逛租赁市场', 'Browse'],
        ],
        href: pageLink('/HomeMarket', { type: 'rent' }),
      },
    ],
  ],
};

serve(getAdverts, ({ adTypes }, visit) => {
  const asked = adTypes.split(',');
  const record = ({ design, lines, href, draw = banner }: AdvertText): Advert => ({
    ADImg: draw(
      design,
      lines.map((line) => say(line, visit)),
    ),
    ADHref: href,
  });
  const lists = Object.entries(adverts).map(([type, [list, ads]]) => [
    list,
    asked.includes(type) ? ads.map(record) : null,
  ]);
  return { ADList: Object.fromEntries(lists) as Record<AdvertList, Advert[] | null> };
});

/** How many titles rotate in a notice bar. */
const scrolling = 5;

const notices = (noticeType: string, visit: Visit) =>
  noticesOf(visit.world, Number(noticeType)).map(({ id, title, moment }) => ({
    Id: id,
    Title: say(title, visit),
    CreateTime: serverTime(moment),
  }));

serve(getScrollNotices, ({ noticeType }, visit) => ({
  NoticeList: notices(noticeType, visit)
    .slice(0, scrolling)
    .map(({ Id, Title }) => ({ Id, Title })),
}));

serve(findNotices, ({ noticeType, pageIndex, pageSize }, visit) => {
  const all = notices(noticeType, visit);
  const from = (Number(pageIndex) - 1) * Number(pageSize);
  return { PageResult: all.slice(from, from + Number(pageSize)), TotalRecord: all.length };
});

serve(getNotice, ({ id }, visit) => {
  const notice =
    noticeWithId(visit.world, id) ?? refuse(3002, say(['该公告不存在', 'This notice no longer exists'], visit));
  return {
    Title: say(notice.title, visit),
    CreateTime: serverTime(notice.moment),
    Content: noticeContent(notice, visit),
  };
});

serve(getLinkInformation, (_sent, { origin, language }) => ({
  NoticeLink: `${origin}/notice?id={id}&language=${language}`,
  HelpLink: `${origin}/help?id={id}&language=${language}`,
}));

serve(recordSearch, () => null);
