import type { Name, RarityId } from './terms';

/** Everything of CS2 that has no wear. Prices in yuan. */

type StickerFinish = 'paper' | 'glitter' | 'holo' | 'foil' | 'gold';

export const stickerFinishes = {
  paper: { name: ['', ''], rarity: 'high', worth: 1 },
  glitter: { name: ['闪亮', 'Glitter'], rarity: 'remarkable', worth: 2.6 },
  holo: { name: ['全息', 'Holo'], rarity: 'remarkable', worth: 7 },
  foil: { name: ['闪耀', 'Foil'], rarity: 'exotic', worth: 11 },
  gold: { name: ['金色', 'Gold'], rarity: 'extraordinary', worth: 24 },
} satisfies Record<StickerFinish, { name: Name; rarity: RarityId; worth: number }>;

interface StickerSet {
  /** As the sticker picker lists it. */
  short: Name;
  name: Name;
  finishes: StickerFinish[];
  /** Follows each name, as in "Team | Event". */
  event?: Name;
  stickers: [zh: string, en: string, price: number][];
}

export const stickerSets: StickerSet[] = [
  {
    short: ['海城 2025', 'Haicheng 2025'],
    name: ['2025 年海城锦标赛', 'Haicheng 2025 Championship'],
    event: ['2025 年海城锦标赛', 'Haicheng 2025'],
    finishes: ['paper', 'glitter', 'holo', 'gold'],
    stickers: [
      ['北境狼', 'Northwolf', 1.2],
      ['深空', 'Deep Field', 0.9],
      ['赤道', 'Equator', 1.1],
      ['银杏', 'Ginkgo', 2.4],
      ['第七码头', 'Pier Seven', 0.8],
      ['蜂鸟', 'Colibri', 1],
      ['回声', 'Echo Five', 0.7],
      ['雷泽', 'Thundermere', 1.6],
    ],
  },
  {
    short: ['极光 2023', 'Aurora 2023'],
    name: ['2023 年极光杯', 'Aurora Cup 2023'],
    event: ['2023 年极光杯', 'Aurora Cup 2023'],
    finishes: ['paper', 'holo', 'foil', 'gold'],
    stickers: [
      ['北境狼', 'Northwolf', 6.5],
      ['银杏', 'Ginkgo', 9.2],
      ['红海', 'Red Sea', 4.4],
      ['方舟', 'Arkline', 3.8],
      ['流星', 'Shooting Star', 12.5],
      ['守夜人', 'Night Porter', 5.1],
    ],
  },
  {
    short: ['街角', 'Street Corner'],
    name: ['街角印花胶囊', 'Street Corner Capsule'],
    finishes: ['paper', 'holo', 'foil'],
    stickers: [
      ['加班的猫', 'Overtime Cat', 8.8],
      ['先喝奶茶', 'Bubble Tea First', 5.6],
      ['别送了', 'Stop Feeding', 3.2],
      ['稳住能赢', 'Hold, We Win', 4.9],
      ['纸飞机', 'Paper Plane', 2.7],
      ['老式电视', 'Old Television', 2.1],
      ['火锅之神', 'Hotpot God', 6.3],
      ['仙人掌', 'Do Not Hug', 1.9],
    ],
  },
  {
    short: ['十二时辰', 'Twelve Hours'],
    name: ['十二时辰印花胶囊', 'Twelve Hours Capsule'],
    finishes: ['paper', 'holo'],
    stickers: [
      ['子鼠', 'Hour of the Rat', 1.1],
      ['丑牛', 'Hour of the Ox', 1.3],
      ['寅虎', 'Hour of the Tiger', 3.6],
      ['卯兔', 'Hour of the Rabbit', 2.2],
      ['辰龙', 'Hour of the Dragon', 7.4],
      ['巳蛇', 'Hour of the Snake', 1.8],
      ['午马', 'Hour of the Horse', 2],
      ['未羊', 'Hour of the Goat', 1.2],
      ['申猴', 'Hour of the Monkey', 1.9],
      ['酉鸡', 'Hour of the Rooster', 1.4],
      ['戌狗', 'Hour of the Dog', 1.7],
      ['亥猪', 'Hour of the Pig', 1.5],
    ],
  },
];

type Rgb = readonly [number, number, number];

/** `scale`: the colours that a charm's template runs through. */
export interface Charm {
  name: Name;
  group: Name;
  rarity: 'high' | 'remarkable' | 'exotic' | 'extraordinary';
  price: number;
  scale: Rgb[];
}

const charms = (
  group: Name,
  rows: [zh: string, en: string, rarity: Charm['rarity'], price: number, scale: Rgb[]][],
): Charm[] => rows.map(([zh, en, rarity, price, scale]) => ({ name: [zh, en], group, rarity, price, scale }));

const sunset: Rgb[] = [
  [255, 209, 102],
  [239, 112, 84],
  [136, 62, 132],
];
const sea: Rgb[] = [
  [198, 240, 232],
  [62, 166, 186],
  [24, 66, 122],
];
const leaf: Rgb[] = [
  [226, 232, 140],
  [112, 170, 82],
  [36, 92, 72],
];
const candy: Rgb[] = [
  [255, 196, 221],
  [196, 132, 240],
  [98, 170, 250],
];
const brass: Rgb[] = [
  [236, 206, 140],
  [142, 100, 52],
];

export const keychains: Charm[] = [
  ...charms(
    ['小摊挂件收藏品', 'Night Market Charms'],
    [
      ['糖葫芦', 'Candied Haws', 'high', 6.8, sunset],
      ['小笼包', 'Soup Dumpling', 'high', 5.2, brass],
      ['纸灯笼', 'Paper Lantern', 'remarkable', 18, sunset],
      ['锦鲤', 'Lucky Koi', 'exotic', 64, sunset],
      ['招财熊', 'Fortune Bear', 'remarkable', 22, brass],
      ['陀螺', 'Spinning Top', 'high', 4.4, candy],
      ['玉兔', 'Little Jade Rabbit', 'extraordinary', 238, leaf],
      ['竹蜻蜓', 'Bamboo Copter', 'high', 3.9, leaf],
    ],
  ),
  ...charms(
    ['海岸挂件收藏品', 'Shoreline Charms'],
    [
      ['浮标', 'Buoy', 'high', 3.6, sea],
      ['寄居蟹', 'Hermit Crab', 'remarkable', 14.5, sunset],
      ['玻璃瓶信', 'Message in a Bottle', 'exotic', 52, sea],
      ['海星', 'Starfish', 'high', 4.8, candy],
      ['水母', 'Moon Jelly', 'extraordinary', 312, candy],
      ['救生圈', 'Life Ring', 'high', 3.2, sunset],
      ['灯塔', 'Tiny Lighthouse', 'remarkable', 16.8, sea],
      ['海螺', 'Conch', 'high', 4.1, brass],
    ],
  ),
];

export const agents: {
  name: Name;
  side: Name;
  rarity: 'distinguished' | 'exceptional' | 'superior' | 'master';
  price: number;
}[] = [
  { name: ['“夜莺”林岚', "'Nightingale' Lin Lan"], side: ['海岸巡逻队', 'Coast Patrol'], rarity: 'master', price: 128 },
  { name: ['“铁匠”奥托', "'Smith' Otto"], side: ['北线突击队', 'Northern Line'], rarity: 'master', price: 96 },
  { name: ['“船长”萨拉', "'Skipper' Sara"], side: ['海岸巡逻队', 'Coast Patrol'], rarity: 'superior', price: 44 },
  { name: ['“纸牌”杜兰', "'Cards' Duran"], side: ['灰港走私帮', 'Greyport Smugglers'], rarity: 'superior', price: 52 },
  {
    name: ['“雪狐”叶尔兰', "'Snow Fox' Yerlan"],
    side: ['北线突击队', 'Northern Line'],
    rarity: 'exceptional',
    price: 19.5,
  },
  {
    name: ['“扳手”米洛', "'Wrench' Milo"],
    side: ['灰港走私帮', 'Greyport Smugglers'],
    rarity: 'exceptional',
    price: 17.2,
  },
  { name: ['“静默”藤原', "'Hush' Fujiwara"], side: ['海岸巡逻队', 'Coast Patrol'], rarity: 'exceptional', price: 21 },
  { name: ['哨兵 7 号', 'Sentry No. 7'], side: ['北线突击队', 'Northern Line'], rarity: 'distinguished', price: 6.9 },
  { name: ['码头工', 'Dockhand'], side: ['灰港走私帮', 'Greyport Smugglers'], rarity: 'distinguished', price: 6.2 },
  { name: ['瞭望员', 'Lookout'], side: ['海岸巡逻队', 'Coast Patrol'], rarity: 'distinguished', price: 7.4 },
];

export const musicKits: { name: Name; price: number }[] = [
  { name: ['白噪乐团 - 凌晨四点', 'White Noise Orchestra, 4 A.M.'], price: 26 },
  { name: ['霓虹渡口 - 最后一班船', 'Neon Ferry, Last Boat Out'], price: 38 },
  { name: ['鼓楼兄弟 - 开锅', 'Drum Tower Brothers, Boiling Over'], price: 22 },
  { name: ['伊莎·沃恩 - 玻璃心跳', 'Isa Vaughn, Glass Heartbeat'], price: 44 },
  { name: ['低空 - 贴地飞行', 'Low Sky, Ground Effect'], price: 19 },
  { name: ['海盗电台 - 静电', 'Pirate Radio, Static'], price: 31 },
];

export const patches: { name: Name; price: number; rarity: 'high' | 'remarkable' | 'exotic' }[] = [
  { name: ['山猫', 'Bobcat'], price: 2.4, rarity: 'high' },
  { name: ['指北针', 'Compass Rose'], price: 2.1, rarity: 'high' },
  { name: ['夜班', 'Night Shift'], price: 3, rarity: 'high' },
  { name: ['老鹰', 'Sea Eagle'], price: 5.8, rarity: 'remarkable' },
  { name: ['幸运骰', 'Lucky Dice'], price: 6.6, rarity: 'remarkable' },
  { name: ['金锚', 'Golden Anchor'], price: 15, rarity: 'exotic' },
  { name: ['龙头', 'Dragon Head'], price: 18.5, rarity: 'exotic' },
];

export const graffiti: { name: Name; price: number }[] = [
  { name: ['到此一游', 'I Was Here'], price: 0.12 },
  { name: ['笑脸云', 'Smiling Cloud'], price: 0.1 },
  { name: ['慢一点', 'Slow Down'], price: 0.15 },
  { name: ['香蕉皮', 'Banana Peel'], price: 0.18 },
  { name: ['小心地滑', 'Wet Floor'], price: 0.14 },
  { name: ['心电图', 'Heart Line'], price: 0.11 },
  { name: ['面条', 'Noodles'], price: 0.2 },
  { name: ['拳套', 'Boxing Glove'], price: 0.16 },
];

/** Cases hold the collection of the same key. */
export const containers: {
  kind: 'case' | 'capsule' | 'package';
  name: Name;
  price: number;
  holds?: string;
  hot?: boolean;
}[] = [
  { kind: 'case', name: ['霓虹雨武器箱', 'Neon Rain Case'], price: 6.8, holds: 'set_neon_rain', hot: true },
  { kind: 'case', name: ['山海武器箱', 'Mountains & Seas Case'], price: 14.2, holds: 'set_mountains_seas', hot: true },
  { kind: 'case', name: ['星轨武器箱', 'Startrail Case'], price: 22.5, holds: 'set_startrail' },
  { kind: 'case', name: ['琉璃武器箱', 'Glazework Case'], price: 36, holds: 'set_glazework' },
  { kind: 'capsule', name: ['街角印花胶囊', 'Street Corner Capsule'], price: 3.4 },
  { kind: 'capsule', name: ['十二时辰印花胶囊', 'Twelve Hours Capsule'], price: 2.2 },
  { kind: 'package', name: ['古港纪念包', 'Old Harbour Souvenir Package'], price: 48, holds: 'set_old_harbour' },
  { kind: 'package', name: ['茶山纪念包', 'Tea Terrace Souvenir Package'], price: 64, holds: 'set_tea_terrace' },
];
