import type { Visit } from '@service/core/dispatch';
import { noticeTexts } from '@service/articles/noticeTexts';
import { escape, pages, saying } from '@service/core/pages';
import { iconOf, say, yuan } from '@service/records/records';
import type { World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, serverTime } from '@service/world/time';

/** The platform's notices: written ones, and a weekly market report. */
interface PlatformNotice {
  id: string;
  channel: number;
  title: Name;
  moment: number;
  paragraphs: readonly Name[];
}

const weeks = 16;

/** Five skins whose price has moved, with their pictures. */
function marketReport(world: World, week: number): Omit<PlatformNotice, 'id'> {
  const random = randomFrom(`${week * 7919} report ${world.seed}`);
  const candidates = world.types.filter(({ game, exterior, price }) => game === '730' && exterior && price > 5_000);
  const moves = Array.from({ length: 5 }, () => ({
    type: random.pick(candidates),
    change: random.between(-14, 22),
  })).sort((one, other) => other.change - one.change);
  const first = moves[0]!.type;
  const line = (zhOrEn: 0 | 1) =>
    moves
      .map(({ type, change }) => {
        const percent = `${change > 0 ? '+' : '−'}${Math.abs(change).toFixed(1)}%`;
        return `<tr><td><img src="${iconOf(type)}" width="96" height="72"></td><td>${escape(type.name[zhOrEn])}<br><strong>¥${yuan(type.price).toFixed(2)}</strong> ${percent}</td></tr>`;
      })
      .join('');
  return {
    channel: 1,
    moment: world.start - (4.5 + 7 * week) * day,
    title: [
      `市场周报：${first.subName[0]} | ${first.skinName![0]}领涨`,
      `Market report: ${first.subName[1]} | ${first.skinName![1]} leads`,
    ],
    paragraphs: [
      ['过去七天，这五款饰品的价格变动最引人注意：', 'Five skins whose price moved most in the last seven days:'],
      [`<table>${line(0)}</table>`, `<table>${line(1)}</table>`],
      [
        '价格取自平台成交，仅供参考，不构成投资建议。',
        'Prices are those of completed trades. They say what was paid, not what will be.',
      ],
    ],
  };
}

const all = (world: World): readonly PlatformNotice[] =>
  world.part('notices', () =>
    [
      ...noticeTexts.map(({ channel, days, title, text }) => ({
        channel,
        title,
        paragraphs: text,
        moment: world.start - days * day,
      })),
      ...Array.from({ length: weeks }, (_, week) => marketReport(world, week)),
    ].map((notice, at) => ({ id: String(at + 1), ...notice })),
  );

/** The newest first. */
export const noticesOf = (world: World, channel: number): PlatformNotice[] =>
  all(world)
    .filter((notice) => notice.channel === channel)
    .sort((one, other) => other.moment - one.moment);

export const noticeWithId = (world: World, id: string): PlatformNotice | undefined =>
  all(world).find((notice) => notice.id === id);

export const noticeContent = ({ paragraphs }: PlatformNotice, visit: Pick<Visit, 'language'>): string =>
  paragraphs.map((paragraph) => `<p>${say(paragraph, visit)}</p>`).join('');

/**
 * A page of the platform's web site, for whoever was sent a link or looks at it inside the app, which adds its language and theme to the
 * address.
 */
export const webPage = (title: string, content: string, { language, theme }: Record<string, string>) => `<!doctype html>
<html lang="${language === '1' ? 'en' : 'zh'}"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>${escape(title)}</title>
<style>
:root { color-scheme: ${theme === 'dark' || theme === 'light' ? theme : 'light dark'}; }
body { max-width: 640px; margin: 0 auto; padding: 20px 16px 48px; font: 15px/1.7 system-ui, sans-serif; color: light-dark(#2f3043, #fff); background: light-dark(#fff, #151618); }
h1 { font-size: 21px; line-height: 1.4; margin: 0 0 4px; } h2 { font-size: 16px; margin: 28px 0 4px; } time { color: #848b9e; font-size: 12px; }
img { max-width: 100%; height: auto; } td { padding: 6px 12px 6px 0; vertical-align: middle; } ul, ol { padding-left: 20px; }
</style><h1>${escape(title)}</h1>${content}</html>`;

pages.push({
  path: '/notice',
  draw: (query, { world, origin }) => {
    const visit = saying(query);
    const notice = noticeWithId(world, query.id ?? '');
    if (!notice) return webPage(say(['该公告不存在', 'This notice no longer exists'], visit), '', query);
    const content = noticeContent(notice, visit).replaceAll('//pictures.local/', `${origin}/pictures/`);
    return webPage(say(notice.title, visit), `<time>${serverTime(notice.moment)}</time>${content}`, query);
  },
});

/** For beginners. */
export const guide: readonly [title: Name, text: Name][] = [
  [
    ['挑一件喜欢的', 'Find something you like'],
    [
      '按类型、磨损和价格筛选，或直接搜名字。点开饰品，就能看到每一件的磨损、图案和印花。',
      'Filter by type, wear and price, or search for a name. Open an item to see the wear, pattern and stickers of every single piece.',
    ],
  ],
  [
    ['放心付款', 'Pay, and relax'],
    [
      '货款先由平台保管。您收到饰品之后，卖家才能拿到钱。',
      'We hold your money. The seller gets it only when the item is yours.',
    ],
  ],
  [
    ['在 Steam 收货', 'Receive it on Steam'],
    [
      '卖家会发来交易报价。核对饰品无误后确认，它就在您的库存里了。多数订单几分钟内完成。',
      'The seller sends you a trade offer. Check that it is the right item, confirm, and it is in your inventory. Most orders take a few minutes.',
    ],
  ],
  [
    ['不想买？那就租', 'Rather rent?'],
    [
      '选好天数，付押金和租金即可使用；按时归还，押金原路退回。信用好还能免押金。',
      'Choose the days, pay rent and deposit, and play. Return it in time and the deposit comes back. With a good record you need none.',
    ],
  ],
  [
    ['卖掉闲置', 'Sell what you no longer use'],
    [
      '绑定 Steam 账号后，库存会自动出现。选中、定价、上架，三步完成。',
      'Once your Steam account is linked, your inventory is here. Select, set a price, list it.',
    ],
  ],
];

pages.push({
  path: '/guide',
  draw: (query) => {
    const visit = saying(query);
    const steps = guide
      .map(([title, text], at) => `<h2>${at + 1}. ${say(title, visit)}</h2><p>${say(text, visit)}</p>`)
      .join('');
    return webPage(say(['五步上手', 'Five things to know'], visit), steps, query);
  },
});
