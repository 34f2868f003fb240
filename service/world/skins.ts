import type { ColourId, Name, RarityId } from './terms';

/** Finishes whose value depends on the pattern number. */
export type Special = 'fade' | 'phases' | 'temper';

export interface Skin {
  weapon: string;
  name: Name;
  rarity: RarityId;
  /** In yuan, Field-Tested and without extras. */
  price: number;
  /** The name that the picture's finish is derived from. */
  look: string;
  colours: ColourId[];
  /** The wear that the finish can have. */
  wear: readonly [from: number, to: number];
  special?: Special;
}

interface Collection {
  key: string;
  name: Name;
  /** Skins from cases also come as StatTrak™, those from maps as souvenirs. */
  source: 'case' | 'map';
  since: string;
  skins: Skin[];
}

type Row = [
  weapon: string,
  zh: string,
  en: string,
  price: number,
  look: string,
  colours: string,
  wear?: readonly [number, number],
  special?: Special,
];

const tier = (rarity: RarityId, rows: Row[]): Skin[] =>
  rows.map(([weapon, zh, en, price, look, colours, wear = [0, 1], special]) => ({
    weapon,
    name: [zh, en],
    rarity,
    price,
    look,
    colours: colours.split(' ') as ColourId[],
    wear,
    ...(special && { special }),
  }));

export const collections: Collection[] = [
  {
    key: 'set_neon_rain',
    name: ['霓虹雨收藏品', 'The Neon Rain Collection'],
    source: 'case',
    since: '2025-04-17',
    skins: [
      ...tier('covert', [
        ['ak-47', '霓虹雨巷', 'Neon Rain Alley', 486, 'glow', 'red orange purple'],
        ['awp', '午夜电车', 'Midnight Tram', 612, 'circuit blue', 'blue', [0, 0.8]],
      ]),
      ...tier('classified', [
        ['m4a4', '地铁末班', 'Last Train Home', 128, 'mecha', 'white orange grey'],
        ['usp', '萤火信号', 'Firefly Signal', 96, 'galaxy green', 'green', [0, 0.9]],
        ['mp9', '糖果街机', 'Candy Arcade', 64, 'comic pink', 'pink'],
      ]),
      ...tier('restricted', [
        ['glock', '水洼倒影', 'Puddle Mirror', 22, 'doppler blue', 'blue'],
        ['famas', '便利店之夜', 'Corner Shop Night', 18.5, 'redline', 'black red'],
        ['ump-45', '磁带A面', 'Side A', 14.8, 'comic orange', 'red orange', [0, 0.7]],
      ]),
      ...tier('milspec', [
        ['p250', '伞下', 'Under One Umbrella', 3.2, 'geo yellow', 'yellow black'],
        ['tec-9', '霓虹鱼', 'Neon Tetra', 2.6, 'scales blue', 'blue'],
        ['nova', '下水道猫', 'Alley Cat', 1.9, 'tiger orange', 'red orange'],
        ['sg-553', '路灯编号', 'Lamp Post 47', 2.2, 'solid yellow', 'yellow black'],
      ]),
    ],
  },
  {
    key: 'set_mountains_seas',
    name: ['山海收藏品', 'The Mountains & Seas Collection'],
    source: 'case',
    since: '2024-10-02',
    skins: [
      ...tier('covert', [
        ['m4a1-s', '青鸾', 'Azure Luan', 735, 'scales green', 'green', [0, 0.75]],
        ['ak-47', '九尾', 'Nine Tails', 1180, 'beast orange', 'red orange', [0, 0.8]],
      ]),
      ...tier('classified', [
        ['awp', '鲲', 'Kun of the North', 268, 'ocean', 'blue cyan'],
        ['desert-eagle', '烛龙', 'Candle Dragon', 182, 'scales red', 'red', [0, 0.85]],
        ['p90', '毕方火', 'Bifang Flame', 74, 'lava', 'red orange'],
      ]),
      ...tier('restricted', [
        ['aug', '白泽图', 'Baize Scroll', 31, 'flowers white', 'cyan white'],
        ['mac-10', '饕餮纹', 'Taotie Bronze', 24, 'filigree', 'orange yellow brown', [0.02, 0.8]],
        ['five-seven', '月兔捣药', 'Jade Rabbit', 19.6, 'flowers green', 'green'],
      ]),
      ...tier('milspec', [
        ['galil', '山鬼', 'Mountain Spirit', 3.9, 'beast green', 'green'],
        ['mp7', '乘黄', 'Fox Rider', 2.8, 'tiger orange', 'red orange'],
        ['xm1014', '玄武甲', 'Tortoise Plate', 2.1, 'scales black', 'grey white black'],
        ['dual-berettas', '双鲤', 'Twin Carp', 3.4, 'scales orange', 'red orange'],
      ]),
    ],
  },
  {
    key: 'set_startrail',
    name: ['星轨收藏品', 'The Startrail Collection'],
    source: 'case',
    since: '2023-06-21',
    skins: [
      ...tier('covert', [
        ['awp', '星轨长歌', 'Song of Startrails', 1460, 'galaxy purple', 'purple', [0, 0.6]],
        ['desert-eagle', '日冕', 'Corona', 528, 'lava', 'red orange', [0, 0.7]],
      ]),
      ...tier('classified', [
        ['ak-47', '陨铁', 'Meteoric Iron', 236, 'damascus', 'grey white black', [0.01, 0.7]],
        ['glock', '星尘渐染', 'Stardust Fade', 880, 'fade', 'red orange purple', [0, 0.08], 'fade'],
        ['mp5-sd', '月背', 'Far Side', 58, 'solid white', 'cyan white'],
      ]),
      ...tier('restricted', [
        ['m4a4', '航迹云', 'Contrail', 34, 'geo white', 'cyan white'],
        ['ssg-08', '观星者', 'Stargazer', 26, 'galaxy blue', 'blue', [0, 0.65]],
        ['cz75', '彗尾', 'Comet Tail', 15.2, 'crystal', 'blue cyan'],
      ]),
      ...tier('milspec', [
        ['usp', '轨道七号', 'Orbital Seven', 6.4, 'mecha', 'white orange grey'],
        ['famas', '引力井', 'Gravity Well', 2.9, 'doppler purple', 'purple'],
        ['mag-7', '太空鼠', 'Space Mouse', 2.3, 'comic white', 'cyan white'],
        ['negev', '土星环', 'Ring System', 2, 'tiger yellow', 'yellow black'],
      ]),
    ],
  },
  {
    key: 'set_glazework',
    name: ['琉璃收藏品', 'The Glazework Collection'],
    source: 'case',
    since: '2022-09-08',
    skins: [
      ...tier('covert', [
        ['m4a4', '琉璃盏', 'Glazed Lantern', 968, 'filigree', 'orange yellow brown', [0, 0.7]],
        ['usp', '雪夜孤灯', 'Lone Lamp in Snow', 574, 'crystal', 'blue cyan', [0, 0.8]],
      ]),
      ...tier('classified', [
        ['ak-47', '窑火淬蓝', 'Kilnfire Temper', 342, 'heat treat', 'blue yellow', [0, 1], 'temper'],
        ['m4a1-s', '碎冰裂', 'Ice Crackle', 148, 'web white', 'cyan white'],
        ['mac-10', '孔雀釉', 'Peacock Glaze', 69, 'doppler green', 'green', [0, 0.6]],
      ]),
      ...tier('restricted', [
        ['awp', '青花', 'Blue and White', 88, 'flowers blue', 'blue', [0, 0.5]],
        ['tec-9', '落釉', 'Drip Glaze', 16, 'lava', 'red orange'],
        ['p2000', '瓷白', 'Porcelain', 21, 'flowers white', 'cyan white', [0, 0.6]],
      ]),
      ...tier('milspec', [
        ['ump-45', '陶土', 'Terracotta', 2.4, 'rust', 'brown orange'],
        ['galil', '窑变', 'Kiln Change', 3.1, 'marble', 'pink orange'],
        ['pp-bizon', '唐三彩', 'Three Colours', 2.2, 'camo', 'green yellow'],
        ['sawed-off', '瓦当', 'Roof Tile', 1.7, 'scales black', 'grey white black'],
      ]),
    ],
  },
  {
    key: 'set_old_harbour',
    name: ['古港收藏品', 'The Old Harbour Collection'],
    source: 'map',
    since: '2021-05-03',
    skins: [
      ...tier('covert', [['awp', '灯塔守望', "Lighthouse Keeper's Watch", 3280, 'geo red', 'red', [0, 0.7]]]),
      ...tier('classified', [['m4a1-s', '潮汐表', 'Tide Table', 460, 'ocean', 'blue cyan', [0, 0.5]]]),
      ...tier('restricted', [
        ['ak-47', '锈锚', 'Rusted Anchor', 96, 'rust', 'brown orange'],
        ['mp9', '航海图', 'Sea Chart', 42, 'web yellow', 'yellow black', [0, 0.6]],
      ]),
      ...tier('milspec', [
        ['glock', '海玻璃', 'Sea Glass', 9.8, 'solid green', 'green'],
        ['r8-revolver', '船长', 'Old Captain', 5.4, 'filigree', 'orange yellow brown'],
      ]),
      ...tier('industrial', [
        ['p250', '渔网', 'Fishing Net', 1.2, 'web green', 'green', [0.06, 0.8]],
        ['scar-20', '防波堤', 'Breakwater', 0.9, 'carbon', 'grey white black', [0.06, 0.8]],
      ]),
      ...tier('consumer', [
        ['ssg-08', '海雾', 'Sea Mist', 0.45, 'solid white', 'cyan white', [0.06, 0.8]],
        ['nova', '甲板', 'Deck Wood', 0.22, 'rust', 'brown orange', [0.06, 0.8]],
      ]),
    ],
  },
  {
    key: 'set_tea_terrace',
    name: ['茶山收藏品', 'The Tea Terrace Collection'],
    source: 'map',
    since: '2020-12-04',
    skins: [
      ...tier('covert', [['ak-47', '春山', 'Spring Ridge', 5460, 'flowers green', 'green', [0, 0.8]]]),
      ...tier('classified', [['desert-eagle', '采茶歌', 'Picking Song', 320, 'flowers pink', 'pink', [0, 0.6]]]),
      ...tier('restricted', [
        ['aug', '竹影', 'Bamboo Shade', 54, 'tiger green', 'green'],
        ['p90', '蓑衣', 'Straw Cape', 28, 'pixel', 'green yellow', [0, 0.7]],
      ]),
      ...tier('milspec', [
        ['usp', '清明雨', 'Qingming Rain', 14.6, 'wave', 'blue cyan'],
        ['m249', '石板路', 'Flagstones', 4.2, 'geo black', 'grey white black'],
      ]),
      ...tier('industrial', [
        ['mp7', '新芽', 'First Flush', 1.4, 'solid green', 'green', [0.06, 0.8]],
        ['g3sg1', '陶壶', 'Clay Pot', 0.8, 'rust', 'brown orange', [0.06, 0.8]],
      ]),
      ...tier('consumer', [
        ['five-seven', '苔', 'Moss', 0.38, 'camo', 'green yellow', [0.06, 0.8]],
        ['pp-bizon', '泥径', 'Mud Path', 0.2, 'camo', 'green yellow', [0.06, 0.8]],
      ]),
    ],
  },
];

/** Knives and gloves: the rare finds of the cases. */
export const rareFinds: Skin[] = [
  ...tier('covert', [
    ['butterfly', '星潮', 'Startide', 12800, 'doppler purple', 'purple', [0, 0.08], 'phases'],
    ['karambit', '星潮', 'Startide', 8650, 'doppler purple', 'purple', [0, 0.08], 'phases'],
    ['karambit', '流霞渐染', 'Afterglow Fade', 11900, 'fade', 'pink orange blue', [0, 0.08], 'fade'],
    ['m9-bayonet', '流霞渐染', 'Afterglow Fade', 9700, 'fade', 'pink orange blue', [0, 0.08], 'fade'],
    ['m9-bayonet', '虎啸', 'Tiger Roar', 5200, 'tiger orange', 'red orange', [0, 0.08]],
    ['butterfly', '窑火淬蓝', 'Kilnfire Temper', 7100, 'heat treat', 'blue yellow', [0, 1], 'temper'],
    ['skeleton', '霜河', 'Frost River', 4300, 'crystal', 'blue cyan'],
    ['talon', '朱砂', 'Cinnabar', 3850, 'web red', 'red'],
    ['bayonet', '星潮', 'Startide', 3560, 'doppler purple', 'purple', [0, 0.08], 'phases'],
    ['flip', '夜航', 'Night Sailing', 1980, 'galaxy blue', 'blue'],
    ['stiletto', '绯樱', 'Scarlet Sakura', 2240, 'flowers pink', 'pink'],
    ['kukri', '沙海', 'Sea of Dunes', 1120, 'pixel', 'green yellow'],
    ['ursus', '松烟', 'Pine Soot', 1240, 'carbon', 'grey white black'],
    ['huntsman', '暮山紫', 'Dusk Violet', 1080, 'solid purple', 'purple'],
    ['gut', '青苔石', 'Mossy Stone', 760, 'camo', 'green yellow'],
    ['navaja', '落日港', 'Sunset Pier', 690, 'marble', 'pink orange'],
  ]),
  ...tier('extraordinary', [
    ['gloves-sport', '赤焰赛道', 'Crimson Circuit', 9800, 'circuit red', 'red', [0.06, 0.8]],
    ['gloves-sport', '冰川', 'Glacier', 6400, 'crystal', 'blue cyan', [0.06, 0.8]],
    ['gloves-specialist', '锦衣', 'Brocade', 4200, 'filigree', 'orange yellow brown', [0.06, 0.8]],
    ['gloves-specialist', '墨荷', 'Ink Lotus', 2600, 'flowers black', 'grey white black', [0.06, 0.8]],
    ['gloves-driver', '深夜电台', 'Midnight Radio', 2100, 'neon purple', 'purple', [0.06, 0.8]],
    ['gloves-moto', '薄荷', 'Peppermint', 1850, 'geo green', 'green', [0.06, 0.8]],
    ['gloves-wraps', '蓝染', 'Indigo Dye', 980, 'flowers blue', 'blue', [0.06, 0.8]],
    ['gloves-hydra', '沼泽', 'Bayou', 560, 'camo', 'green yellow', [0.06, 0.8]],
  ]),
];
