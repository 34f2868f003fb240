import sharp, { type Sharp } from 'sharp';
import { qrCode } from '@/core/helpers/qrCode';
import { composed } from './compose';
import { glyph, glyphs, type GlyphId } from './drawings/glyphs';
import { lettering } from './drawings/letters';
import { chrome, gold, hollow, metal, plastic } from './materials';
import { hash } from './noise';
import { figure, part, type Part } from './relief';
import { box, disc, ring, star, together } from './shapes';
import type { Game } from './kinds';

export const menuIcons = Object.keys(glyphs) as GlyphId[];

/** Two colours of a tile and the one that a glyph's details have. */
const tones = [
  ['ff9a3c', 'ff5a36', 'ff7a2e'],
  ['4aa8ff', '2563eb', '3b82f6'],
  ['3ddc97', '0ea36b', '10b981'],
  ['a78bfa', '6d3df0', '7c5cf5'],
  ['ff7eb3', 'e8397a', 'f0508c'],
  ['ffd25c', 'f59e0b', 'f5a524'],
  ['4fd8e0', '0891b2', '14b1c9'],
  ['ff8a80', 'e53935', 'ef5350'],
] as const;

/** Aliases. */
const meanings: [RegExp, GlyphId][] = [
  [/knife|blade/i, 'knife'],
  [/glove/i, 'gloves'],
  [/sticker/i, 'sticker'],
  [/trade ?-?up|汰换/i, 'tradeup'],
  [/furnace|熔炉/i, 'furnace'],
  [/box|case|箱/i, 'box'],
  [/gift|invite|礼/i, 'gift'],
  [/chat|message|消息/i, 'message'],
  [/help|service|客服/i, 'service'],
  [/wallet|money|cash|钱/i, 'wallet'],
  [/coupon|ticket|券/i, 'coupon'],
  [/order|task|单/i, 'orders'],
  [/rent|租/i, 'rent'],
  [/sell|price|出售/i, 'sell'],
  [/buy|cart|求购|购买/i, 'buy'],
  [/vip|member|会员/i, 'vip'],
  [/security|lock|安全/i, 'lock'],
  [/setting|设置/i, 'settings'],
  [/rank|榜/i, 'ranking'],
  [/favou?rite|like|收藏/i, 'favourites'],
  [/team|friend|战队/i, 'team'],
  [/account|user|账号/i, 'account'],
  [/search|find|搜/i, 'search'],
  [/scan|扫/i, 'scan'],
  [/game|play|游戏/i, 'game'],
  [/news|notice|公告/i, 'news'],
  [/market|shop|市场/i, 'market'],
];

const side = 216;

/** `top` is the room above the figure; it stands in the middle when left out. */
async function tile(from: string, to: string, parts: Part[], share: number, top = (1 - share) / 2): Promise<Sharp> {
  const inner = Math.round(side * share);
  const ground =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 216 216"><defs>` +
    `<linearGradient id="a" x2=".4" y2="1"><stop stop-color="#${from}"/><stop offset="1" stop-color="#${to}"/></linearGradient>` +
    '<linearGradient id="b" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".38"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>' +
    '<rect x="4" y="4" width="208" height="208" rx="58" fill="url(#a)"/>' +
    '<path d="M4 74a58 58 0 0 1 58-70h92a58 58 0 0 1 58 70c-60 40-148 40-208 0Z" fill="url(#b)"/>' +
    '<rect x="6" y="6" width="204" height="204" rx="56" fill="none" stroke="#fff" stroke-opacity=".28" stroke-width="3"/></svg>';
  return composed(ground, [
    { input: await figure(parts, inner, inner), left: Math.round((side - inner) / 2), top: Math.round(side * top) },
  ]);
}

export function menuIcon(name: string): Promise<Sharp> {
  const id = menuIcons.find((one) => one === name) ?? meanings.find(([word]) => word.test(name))?.[1] ?? 'star';
  const known = menuIcons.indexOf(id);
  const [from, to, detail] = tones[(id === 'star' ? hash(name) : known) % tones.length]!;
  // The app writes the menu's name over the lower edge.
  return tile(from, to, glyph(id, 'ffffff', detail), 0.54, 0.1);
}

/** The games' emblems: cross-hairs for the shooter, a rune stone for the arena. */
export const gameIcon = (game: Game): Promise<Sharp> =>
  game === 730
    ? tile(
        'ffb340',
        'e8590c',
        [
          part(plastic('#fffaf0'), ring(0, 0, 50, 9), { up: 4, round: 4.5 }),
          part(
            plastic('#fffaf0'),
            together(
              box(-4.5, -62, 9, 26, 3),
              box(-4.5, 36, 9, 26, 3),
              box(-62, -4.5, 26, 9, 3),
              box(36, -4.5, 26, 9, 3),
            ),
            { up: 6, round: 3.5 },
          ),
          part(plastic('#7a2a06'), lettering('CS', 0, 0, 26), { up: 5, round: 3, line: 7.5 }),
        ],
        0.76,
      )
    : tile(
        'd6483a',
        '6a1016',
        [
          part(plastic('#ffe9cf'), star(0, 0, 6, [56], 0), { up: 4, round: 6, line: 9 }),
          ...[-64, 64].map((y) => part(plastic('#ffb36b'), star(0, y * 0.76, 4, [13, 9]), { up: 9, round: 6 })),
          part(plastic('#5c0f12'), star(0, 0, 6, [46], 0), { up: 3, round: 4 }),
          part(plastic('#ffe9cf'), lettering('D2', 0, 0, 34), { up: 8, round: 4.5, line: 9.5 }),
        ],
        0.8,
      );

/** The badge for the years of an account: bronze, silver, gold, then colours. */
export async function ageBadge(years: number): Promise<Sharp> {
  const colours = ['8b94a3', 'b97a4a', '7f9bb5', 'e0a52c', '3fb68b', '3b82f6', '8b5cf6', 'ec4899', 'ef4444', '111827'];
  const colour = colours[Math.min(Math.floor((years + 1) / 2), colours.length - 1)]!;
  const rim = years >= 5 ? gold : chrome;
  const text = String(years);
  const parts = [
    part(rim, star(0, 0, 6, [60]), { up: 4, round: 8 }),
    part({ ...metal(colour), metal: 0.35 }, star(0, 0, 6, [48]), { up: 3, round: 12 }),
    part(hollow, lettering(text, 1, 3, 38), { up: 4, round: 2, line: 11 }),
    part(plastic('#ffffff'), lettering(text, 0, 0, 38), { up: 8, round: 4, line: 9 }),
    part(rim, disc(0, -52, 8), { up: 9, round: 6 }),
  ];
  return sharp(await figure(parts, side, side));
}

/** A QR code with a margin. */
export async function codeTile(link: string): Promise<Sharp> {
  const { size, path } = qrCode(link);
  return sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="-2 -2 ${size + 4} ${size + 4}" shape-rendering="crispEdges"><rect x="-2" y="-2" width="100%" height="100%" fill="#fff"/><path d="${path}"/></svg>`,
    ),
  );
}
