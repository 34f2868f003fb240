import { drawPage, escape, pages } from '../core/pages';
import { say } from '../records/records';
import { writeCode } from '../records/shareCodes';
import { formulasOf, isInSquare, tradeUpsOf } from '../trade/formulas/formulas';
import { furnacesOf } from '../trade/furnaces/furnaces';
import { inviteCodeOf, teamOf } from '../trade/teams';
import { lastWebLogin, loginCode, openWebLogin } from './webLogins';
import { newest, type Trade, type World } from '../world';
import type { Name } from '../world/terms';

interface Sight {
  name: Name;
  /** The content of its code. */
  text: string;
}

const newestOf = (world: World, trade: Trade) =>
  newest([...world.listings.values()].filter((listing) => listing.trade === trade && listing.state === 'live'));

/** Examples of all that can be shared, each with a new code. */
export function sharedByFriends(world: World): (Sight & { code: string })[] {
  const [sale, rent, lease] = (['sale', 'rent', 'transfer'] as const).map((trade) => newestOf(world, trade));
  const thing = (kind: Parameters<typeof writeCode>[0], word: string, name: Name) => {
    const code = writeCode(kind, word);
    return { name, code, text: code };
  };
  const of = (what: Name, { name }: { name: Name }): Name => [`${what[0]}：${name[0]}`, `${what[1]}: ${name[1]}`];
  const leader = world.traders[0]!;
  const several = newestOf(world, 'package');
  const formula = [...formulasOf(world).values()].find(isInSquare)!;
  const [tradeUp] = tradeUpsOf(world);
  const furnace = [...furnacesOf(world).values()].find(({ isPublic, state }) => isPublic && state === '100');
  return [
    thing(0, sale!.num, of(['在售饰品', 'On sale'], sale!.asset.type)),
    thing(0, rent!.num, of(['出租饰品', 'For rent'], rent!.asset.type)),
    thing(0, lease!.num, of(['租赁过户', 'Lease'], lease!.asset.type)),
    thing(1, world.types[0]!.id, of(['饰品', 'Item'], world.types[0]!)),
    thing(2, leader.id, [`店铺：${leader.name}`, `Shop: ${leader.name}`]),
    thing(3, teamOf(world, leader)!.id, [`团队：${leader.name}`, `Team: ${leader.name}`]),
    thing(0, several.num, of(['打包商品', 'Package'], several.asset.type)),
    thing(4, sale!.asset.id, of(['Steam 饰品', 'Steam item'], sale!.asset.type)),
    thing(6, formula.id, [`汰换配方：${formula.name}`, `Formula: ${formula.name}`]),
    ...(tradeUp ? [thing(7, tradeUp.id, of(['真实汰换', 'Trade-up'], tradeUp.product.type))] : []),
    ...(furnace ? [thing(8, furnace.id, [`合炉：${furnace.num}`, `Furnace: ${furnace.num}`])] : []),
  ];
}

/** Plays the phone's camera: one chooses or types the code that it sees. */
pages.push({
  path: '/play/camera',
  plays: ['相机：扫描二维码', 'The camera, for scanning codes'],
  isOpenedByApp: true,
  draw: (query, { world, origin }) => {
    const asset = newestOf(world, 'sale').asset;
    const sights: Sight[] = [
      {
        name: ['网页登录二维码', 'A web page’s login code'],
        text: loginCode(origin, lastWebLogin(world) ?? openWebLogin(world)),
      },
      ...sharedByFriends(world).map(({ name, code }) => ({ name, text: `${origin}/share/${code}` })),
      { name: ['Steam 饰品', 'A Steam item'], text: `${origin}/share/${asset.id}-${asset.type.game}` },
      { name: ['无关的二维码', 'Something else'], text: 'https://example.com/menu' },
    ];
    const isEnglish = query.language === '1';
    const buttons = sights.map(
      ({ name, text }) =>
        `<button data-say="${escape(JSON.stringify({ text }))}">${escape(say(name, { language: query.language ?? '2' }))}</button>`,
    );
    return drawPage(
      query,
      isEnglish ? 'What does the camera see?' : '摄像头看到了什么？',
      `${buttons.join('')}
      <input aria-label="${isEnglish ? 'Other text' : '其他内容'}" placeholder="${isEnglish ? 'Or type what the code says' : '或输入二维码内容'}" oninput="this.nextElementSibling.dataset.say = JSON.stringify({ text: this.value })"
        style="box-sizing:border-box;width:100%;height:44px;margin-top:16px;padding:0 12px;border:1px solid #8886;border-radius:10px;background:none;color:inherit;font:inherit">
      <button class="first" data-say="{}">${isEnglish ? 'Scan this text' : '扫描以上内容'}</button>`,
    );
  },
});

/** Shared codes to copy: the app finds them on the clipboard. */
pages.push({
  path: '/shares',
  plays: ['朋友分享的口令和链接', 'Codes and links that friends have sent'],
  draw: (query, { world, origin }) => {
    const rows = sharedByFriends(world).map(
      ({ name, code }) => [name, `【Tavrolin】PN:${code}`, `/share/${code}`] as const,
    );
    const invitation = `$#*${inviteCodeOf(world.traders[1]!)}*#$`;
    const copy = (text: string) =>
      `<button onclick="navigator.clipboard.writeText(this.title)" title="${escape(text)}">复制口令 · Copy the code</button>`;
    return drawPage(
      query,
      '朋友的分享 · Shared by friends',
      `<ul>${rows.map(([name, text, link]) => `<li>${escape(name.join(' · '))}${copy(text)}<a href="${origin}${link}">打开链接 · Open the link</a></li>`).join('')}
      <li>团队邀请 · Invitation to a team${copy(invitation)}</li></ul>`,
    );
  },
});
