/** The games' terms in both languages. The app's texts use the same words. */
export type Name = readonly [zh: string, en: string];

export interface Term {
  key: string;
  name: Name;
  colour: string;
}

const table = <Key extends string>(rows: Record<Key, readonly [key: string, zh: string, en: string, colour: string]>) =>
  Object.fromEntries(
    Object.entries<readonly [string, string, string, string]>(rows).map(([id, [key, zh, en, colour]]) => [
      id,
      { key, name: [zh, en], colour },
    ]),
  ) as unknown as Record<Key, Term>;

export const exteriors = table({
  fn: ['WearCategory0', '崭新出厂', 'Factory New', '#4FB3A5'],
  mw: ['WearCategory1', '略有磨损', 'Minimal Wear', '#7DB95A'],
  ft: ['WearCategory2', '久经沙场', 'Field-Tested', '#E0A84A'],
  ww: ['WearCategory3', '破损不堪', 'Well-Worn', '#E07F5A'],
  bs: ['WearCategory4', '战痕累累', 'Battle-Scarred', '#D9605C'],
});
export type ExteriorId = keyof typeof exteriors;

/** Where each exterior ends on the scale of wear. */
export const wearEnds: Record<ExteriorId, number> = { fn: 0.07, mw: 0.15, ft: 0.38, ww: 0.45, bs: 1 };

export const qualities = table({
  normal: ['normal', '普通', 'Normal', ''],
  stattrak: ['strange', 'StatTrak™', 'StatTrak™', '#CF6A32'],
  souvenir: ['tournament', '纪念品', 'Souvenir', '#FFD700'],
  star: ['unusual', '★', '★', '#8650AC'],
  starStattrak: ['unusual_strange', '★ StatTrak™', '★ StatTrak™', '#8650AC'],
});
export type QualityId = keyof typeof qualities;

export const rarities = table({
  consumer: ['Rarity_Common_Weapon', '消费级', 'Consumer Grade', '#B0C3D9'],
  industrial: ['Rarity_Uncommon_Weapon', '工业级', 'Industrial Grade', '#5E98D9'],
  milspec: ['Rarity_Rare_Weapon', '军规级', 'Mil-Spec Grade', '#4B69FF'],
  restricted: ['Rarity_Mythical_Weapon', '受限', 'Restricted', '#8847FF'],
  classified: ['Rarity_Legendary_Weapon', '保密', 'Classified', '#D32CE6'],
  covert: ['Rarity_Ancient_Weapon', '隐秘', 'Covert', '#EB4B4B'],
  base: ['Rarity_Common', '普通级', 'Base Grade', '#B0C3D9'],
  high: ['Rarity_Rare', '高级', 'High Grade', '#4B69FF'],
  remarkable: ['Rarity_Mythical', '卓越', 'Remarkable', '#8847FF'],
  exotic: ['Rarity_Legendary', '奇异', 'Exotic', '#D32CE6'],
  extraordinary: ['Rarity_Ancient', '非凡', 'Extraordinary', '#EB4B4B'],
  distinguished: ['Rarity_Rare_Character', '高级探员', 'Distinguished', '#4B69FF'],
  exceptional: ['Rarity_Mythical_Character', '卓越探员', 'Exceptional', '#8847FF'],
  superior: ['Rarity_Legendary_Character', '非凡探员', 'Superior', '#D32CE6'],
  master: ['Rarity_Ancient_Character', '大师探员', 'Master', '#EB4B4B'],
});
export type RarityId = keyof typeof rarities;

export const dotaRarities = table({
  common: ['Rarity_Common', '普通', 'Common', '#B0C3D9'],
  uncommon: ['Rarity_Uncommon', '罕见', 'Uncommon', '#5E98D9'],
  rare: ['Rarity_Rare', '稀有', 'Rare', '#4B69FF'],
  mythical: ['Rarity_Mythical', '神话', 'Mythical', '#8847FF'],
  legendary: ['Rarity_Legendary', '传说', 'Legendary', '#D32CE6'],
  immortal: ['Rarity_Immortal', '不朽', 'Immortal', '#E4AE39'],
  arcana: ['Rarity_Arcana', '至宝', 'Arcana', '#9BC53D'],
});
export type DotaRarityId = keyof typeof dotaRarities;

export const dotaQualities = table({
  standard: ['unique', '标准', 'Standard', '#D2D2D2'],
  inscribed: ['strange', '铭刻', 'Inscribed', '#CF6A32'],
  genuine: ['genuine', '纯正', 'Genuine', '#4D7455'],
  auspicious: ['lucky', '吉祥', 'Auspicious', '#32CD32'],
  exalted: ['exalted', '尊享', 'Exalted', '#CCCCCC'],
});

/** The colours of the filter, in its order. */
export const colours = {
  red: ['红色', 'Red'],
  orange: ['橙色', 'Orange'],
  yellow: ['黄色', 'Yellow'],
  green: ['绿色', 'Green'],
  cyan: ['青色', 'Cyan'],
  blue: ['蓝色', 'Blue'],
  purple: ['紫色', 'Purple'],
  pink: ['粉色', 'Pink'],
  brown: ['棕色', 'Brown'],
  black: ['黑色', 'Black'],
  grey: ['灰色', 'Grey'],
  white: ['白色', 'White'],
} satisfies Record<string, Name>;
export type ColourId = keyof typeof colours;

/** Doppler-like finishes come in phases, each with its own paint index, share and worth. */
export const phases: readonly { label: Name; index: number; share: number; worth: number }[] = [
  { label: ['Phase1', 'Phase1'], index: 0, share: 0.24, worth: 1 },
  { label: ['Phase2', 'Phase2'], index: 1, share: 0.24, worth: 1.12 },
  { label: ['Phase3', 'Phase3'], index: 2, share: 0.24, worth: 0.98 },
  { label: ['Phase4', 'Phase4'], index: 3, share: 0.24, worth: 1.06 },
  { label: ['红宝石', 'Ruby'], index: 4, share: 0.015, worth: 4.6 },
  { label: ['蓝宝石', 'Sapphire'], index: 5, share: 0.015, worth: 4.2 },
  { label: ['黑珍珠', 'Black Pearl'], index: 6, share: 0.01, worth: 3.4 },
];

/** Item groups as the type filter lists them. Snipers are rifles here. */
export const itemGroups = {
  knife: { key: 'CSGO_Type_Knife', name: ['匕首', 'Knife'] },
  gloves: { key: 'Type_Hands', name: ['手套', 'Gloves'] },
  rifle: { key: 'CSGO_Type_Rifle', name: ['步枪', 'Rifle'] },
  pistol: { key: 'CSGO_Type_Pistol', name: ['手枪', 'Pistol'] },
  smg: { key: 'CSGO_Type_SMG', name: ['冲锋枪', 'SMG'] },
  shotgun: { key: 'CSGO_Type_Shotgun', name: ['霰弹枪', 'Shotgun'] },
  machinegun: { key: 'CSGO_Type_Machinegun', name: ['机枪', 'Machinegun'] },
  sticker: { key: 'CSGO_Tool_Sticker', name: ['印花', 'Sticker'] },
  keychain: { key: 'CSGO_Tool_Keychain', name: ['挂件', 'Charm'] },
  agent: { key: 'Type_CustomPlayer', name: ['探员', 'Agent'] },
  other: { key: 'CSGO_Type_Other', name: ['其他', 'Other'] },
} satisfies Record<string, { key: string; name: Name }>;
export type GroupId = keyof typeof itemGroups;
