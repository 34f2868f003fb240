import type { DotaRarityId, Name } from './terms';

interface Hero {
  key: string;
  name: Name;
  /** Set names and parts: each becomes an item. Prices in yuan. */
  items: [kind: string, zh: string, en: string, rarity: DotaRarityId, price: number][];
}

interface HeroGroup {
  key: string;
  name: Name;
  heroes: Hero[];
}

export const heroGroups: HeroGroup[] = [
  {
    key: 'DOTA_ATTRIBUTE_STRENGTH',
    name: ['力量', 'Strength'],
    heroes: [
      {
        key: 'axe',
        name: ['斧王', 'Axe'],
        items: [
          ['dota-axe', '赤岭断颅', 'Red Ridge Cleaver', 'immortal', 86],
          ['dota-armour', '赤岭战甲', 'Red Ridge Harness', 'mythical', 14],
          ['dota-helmet', '铁胡须', 'Ironbeard', 'rare', 4.2],
        ],
      },
      {
        key: 'pudge',
        name: ['帕吉', 'Pudge'],
        items: [
          ['dota-set', '夜市屠夫', 'Butcher of the Night Market', 'arcana', 268],
          ['dota-axe', '锈钩渔夫', 'Rusthook Angler', 'immortal', 122],
          ['dota-belt', '腊肠腰带', 'Sausage Sash', 'uncommon', 1.6],
        ],
      },
      {
        key: 'earthshaker',
        name: ['撼地者', 'Earthshaker'],
        items: [
          ['dota-hammer', '寺钟图腾', 'Temple Bell Totem', 'immortal', 74],
          ['dota-gloves', '裂谷护腕', 'Rift Bracers', 'rare', 3.8],
        ],
      },
      {
        key: 'sven',
        name: ['斯温', 'Sven'],
        items: [
          ['dota-sword', '海墙誓剑', 'Oath of the Seawall', 'mythical', 22],
          ['dota-helmet', '潮汐面甲', 'Tidal Visor', 'rare', 5.1],
        ],
      },
      {
        key: 'dragon_knight',
        name: ['龙骑士', 'Dragon Knight'],
        items: [
          ['dota-shield', '熔金盾', 'Moltengold Aegis', 'legendary', 48],
          ['dota-sword', '龙骨长剑', 'Wyrmspine', 'mythical', 18.5],
        ],
      },
      {
        key: 'legion_commander',
        name: ['军团指挥官', 'Legion Commander'],
        items: [
          ['dota-spear', '破晓军旗', 'Standard of First Light', 'immortal', 95],
          ['dota-shoulders', '百夫长肩甲', "Centurion's Spaulders", 'rare', 4.4],
        ],
      },
    ],
  },
  {
    key: 'DOTA_ATTRIBUTE_AGILITY',
    name: ['敏捷', 'Agility'],
    heroes: [
      {
        key: 'juggernaut',
        name: ['主宰', 'Juggernaut'],
        items: [
          ['dota-sword', '听雨', 'Listening to Rain', 'immortal', 168],
          ['dota-helmet', '狐面', 'Fox Mask', 'legendary', 62],
          ['dota-set', '无归客', 'Wanderer Without Return', 'arcana', 318],
        ],
      },
      {
        key: 'nevermore',
        name: ['影魔', 'Shadow Fiend'],
        items: [
          ['dota-shoulders', '余烬之翼', 'Wings of Ember', 'immortal', 104],
          ['dota-gloves', '炭火利爪', 'Charcoal Talons', 'mythical', 16],
        ],
      },
      {
        key: 'phantom_assassin',
        name: ['幻影刺客', 'Phantom Assassin'],
        items: [
          ['dota-dagger', '无声契约', 'Silent Covenant', 'immortal', 138],
          ['dota-cape', '黛色披风', 'Slate Mantle', 'rare', 6.2],
        ],
      },
      {
        key: 'antimage',
        name: ['敌法师', 'Anti-Mage'],
        items: [
          ['dota-sword', '戒律双刃', 'Blades of the Rule', 'legendary', 58],
          ['dota-belt', '苦修腰封', "Ascetic's Girdle", 'uncommon', 1.9],
        ],
      },
      {
        key: 'luna',
        name: ['露娜', 'Luna'],
        items: [
          ['dota-mount', '银鬃', 'Silvermane', 'immortal', 82],
          ['dota-shield', '新月圆盾', 'Crescent Buckler', 'mythical', 12.6],
        ],
      },
      {
        key: 'drow_ranger',
        name: ['卓尔游侠', 'Drow Ranger'],
        items: [
          ['dota-bow', '初雪', 'First Snow', 'immortal', 92],
          ['dota-cape', '霜林斗篷', 'Frostwood Cloak', 'mythical', 13.8],
        ],
      },
    ],
  },
  {
    key: 'DOTA_ATTRIBUTE_INTELLECT',
    name: ['智力', 'Intelligence'],
    heroes: [
      {
        key: 'crystal_maiden',
        name: ['水晶室女', 'Crystal Maiden'],
        items: [
          ['dota-staff', '冬至', 'Winter Solstice', 'immortal', 78],
          ['dota-cape', '雪绒披肩', 'Edelweiss Shawl', 'legendary', 36],
        ],
      },
      {
        key: 'lina',
        name: ['莉娜', 'Lina'],
        items: [
          ['dota-set', '焰色舞衣', 'Dancer in Flame', 'arcana', 246],
          ['dota-gloves', '火漆手套', 'Sealing Wax Gloves', 'rare', 4.7],
        ],
      },
      {
        key: 'invoker',
        name: ['祈求者', 'Invoker'],
        items: [
          ['dota-cape', '十卷书袍', 'Robe of Ten Scrolls', 'immortal', 152],
          ['dota-shoulders', '星图肩饰', 'Star Chart Pauldrons', 'mythical', 19],
        ],
      },
      {
        key: 'lich',
        name: ['巫妖', 'Lich'],
        items: [
          ['dota-helmet', '寒鸦冠', 'Crown of Jackdaws', 'mythical', 11.2],
          ['dota-belt', '冰锁链', 'Chain of Rime', 'uncommon', 1.4],
        ],
      },
      {
        key: 'queenofpain',
        name: ['痛苦女王', 'Queen of Pain'],
        items: [
          ['dota-dagger', '玫瑰刺', 'Rose Thorn', 'legendary', 44],
          ['dota-shoulders', '夜蝠之翼', 'Wings of the Night Bat', 'immortal', 88],
        ],
      },
      {
        key: 'zuus',
        name: ['宙斯', 'Zeus'],
        items: [
          ['dota-staff', '惊蛰', 'Waking of Insects', 'legendary', 39],
          ['dota-armour', '云纹甲', 'Cloudwork Cuirass', 'rare', 3.6],
        ],
      },
    ],
  },
  {
    key: 'DOTA_ATTRIBUTE_ALL',
    name: ['全才', 'Universal'],
    heroes: [
      {
        key: 'windrunner',
        name: ['风行者', 'Windranger'],
        items: [
          ['dota-bow', '柳梢月', 'Moon over Willows', 'immortal', 112],
          ['dota-cape', '青禾披风', 'Greenfield Cape', 'mythical', 15.5],
        ],
      },
      {
        key: 'mirana',
        name: ['米拉娜', 'Mirana'],
        items: [
          ['dota-mount', '曙光灵豹', 'Daybreak Panther', 'immortal', 98],
          ['dota-bow', '流星弩', 'Falling Star', 'mythical', 14.2],
        ],
      },
      {
        key: 'all',
        name: ['通用', 'All Heroes'],
        items: [
          ['dota-courier', '豆腐', 'Tofu the Courier', 'legendary', 136],
          ['dota-courier', '纸鹤信使', 'Paper Crane', 'mythical', 48],
          ['dota-ward', '石狮守卫', 'Stone Lion Ward', 'mythical', 21],
          ['dota-treasure', '灯会宝箱', 'Treasure of the Lantern Fair', 'rare', 9.8],
          ['dota-loading-screen', '渡口黄昏', 'Dusk at the Ferry', 'uncommon', 0.8],
          ['dota-music', '古琴音乐包', 'Guqin Music Pack', 'rare', 7.5],
          ['dota-gem', '棱彩宝石：霁蓝', 'Prismatic: Clear-Sky Blue', 'mythical', 32],
          ['dota-gem', '棱彩宝石：胭脂', 'Prismatic: Rouge', 'mythical', 28],
          ['dota-gem', '虚灵宝石：萤火', 'Ethereal: Fireflies', 'legendary', 56],
          ['dota-gem', '动能宝石：起风', 'Kinetic: Rising Wind', 'rare', 8.4],
        ],
      },
    ],
  },
];
