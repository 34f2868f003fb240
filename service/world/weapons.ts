import type { GroupId, Name } from './terms';

interface Weapon {
  kind: string;
  group: GroupId;
  name: Name;
}

const group = (id: GroupId, rows: Record<string, Name>) =>
  Object.entries(rows).map(([kind, name]): Weapon => ({ kind, group: id, name }));

/** Weapons, knives and gloves under the names that the game gives them. */
const all: Weapon[] = [
  ...group('knife', {
    butterfly: ['蝴蝶刀', 'Butterfly Knife'],
    karambit: ['爪子刀', 'Karambit'],
    'm9-bayonet': ['M9 刺刀', 'M9 Bayonet'],
    bayonet: ['刺刀', 'Bayonet'],
    skeleton: ['骷髅匕首', 'Skeleton Knife'],
    talon: ['锯齿爪刀', 'Talon Knife'],
    flip: ['折叠刀', 'Flip Knife'],
    stiletto: ['短剑', 'Stiletto Knife'],
    kukri: ['廓尔喀刀', 'Kukri Knife'],
    ursus: ['熊刀', 'Ursus Knife'],
    huntsman: ['猎杀者匕首', 'Huntsman Knife'],
    gut: ['穿肠刀', 'Gut Knife'],
    navaja: ['折刀', 'Navaja Knife'],
  }),
  ...group('gloves', {
    'gloves-sport': ['运动手套', 'Sport Gloves'],
    'gloves-specialist': ['专业手套', 'Specialist Gloves'],
    'gloves-driver': ['驾驶手套', 'Driver Gloves'],
    'gloves-moto': ['摩托手套', 'Moto Gloves'],
    'gloves-wraps': ['裹手', 'Hand Wraps'],
    'gloves-hydra': ['九头蛇手套', 'Hydra Gloves'],
  }),
  ...group('rifle', {
    'ak-47': ['AK-47', 'AK-47'],
    m4a4: ['M4A4', 'M4A4'],
    'm4a1-s': ['M4A1 消音型', 'M4A1-S'],
    awp: ['AWP', 'AWP'],
    galil: ['加利尔 AR', 'Galil AR'],
    famas: ['法玛斯', 'FAMAS'],
    'sg-553': ['SG 553', 'SG 553'],
    aug: ['AUG', 'AUG'],
    'ssg-08': ['SSG 08', 'SSG 08'],
    'scar-20': ['SCAR-20', 'SCAR-20'],
    g3sg1: ['G3SG1', 'G3SG1'],
  }),
  ...group('pistol', {
    'desert-eagle': ['沙漠之鹰', 'Desert Eagle'],
    usp: ['USP 消音版', 'USP-S'],
    glock: ['格洛克 18 型', 'Glock-18'],
    p250: ['P250', 'P250'],
    'five-seven': ['FN57', 'Five-SeveN'],
    'tec-9': ['Tec-9', 'Tec-9'],
    cz75: ['CZ75', 'CZ75-Auto'],
    'dual-berettas': ['双持贝瑞塔', 'Dual Berettas'],
    p2000: ['P2000', 'P2000'],
    'r8-revolver': ['R8 左轮手枪', 'R8 Revolver'],
  }),
  ...group('smg', {
    mp9: ['MP9', 'MP9'],
    'mac-10': ['MAC-10', 'MAC-10'],
    mp7: ['MP7', 'MP7'],
    'mp5-sd': ['MP5-SD', 'MP5-SD'],
    'ump-45': ['UMP-45', 'UMP-45'],
    p90: ['P90', 'P90'],
    'pp-bizon': ['PP-野牛', 'PP-Bizon'],
  }),
  ...group('shotgun', {
    nova: ['新星', 'Nova'],
    xm1014: ['XM1014', 'XM1014'],
    'mag-7': ['MAG-7', 'MAG-7'],
    'sawed-off': ['截短霰弹枪', 'Sawed-Off'],
  }),
  ...group('machinegun', {
    m249: ['M249', 'M249'],
    negev: ['内格夫', 'Negev'],
  }),
];

export const weapons = new Map(all.map((weapon) => [weapon.kind, weapon]));
