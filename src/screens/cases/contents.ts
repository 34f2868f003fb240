import type { RelatedGoods } from '@/core/api/itemTypes';
import { saveNumber } from '@/core/helpers/money';
import { RMB } from '@/core/settings';

/** The items of one rarity. */
export interface CaseContentSection {
  type: 'item';
  name: string;
  color: string;
  data: RelatedGoods[];
}

const NO_COLOUR = '#CCCCCC';

/** A case's contents by rarity, in the order in which the rarities first occur. */
export function sectionsOf(goods: readonly RelatedGoods[] | null | undefined): CaseContentSection[] {
  const groups = new Map<string, RelatedGoods[]>();
  for (const item of goods ?? []) {
    const group = groups.get(item.RarityGroup);
    if (group) group.push(item);
    else groups.set(item.RarityGroup, [item]);
  }
  return [...groups.values()].map((data) => {
    const { Rarity, Property } = data[0]!;
    return {
      type: 'item',
      name: Rarity,
      color: Property?.find(({ Value }) => Value === Rarity)?.Color || NO_COLOUR,
      data,
    };
  });
}

/** The rarities for which purchase requests can be published. Servers send their names in the app's language. */
const requestable = [
  '保密',
  '受限',
  '军规级',
  '工业级',
  '消费级',
  'Classified',
  'Restricted',
  'Mil-Spec Grade',
  'Industrial Grade',
  'Consumer Grade',
];

/** The sections with such rarities, and the index of this one among them, or -1. */
export function requestOf(sections: readonly CaseContentSection[], name: string) {
  const listData = sections.filter((section) => requestable.includes(section.name));
  return { listData, quality: listData.findIndex((section) => section.name === name) };
}

/** The types of items that have one price for all variants. */
const withoutVariants = [
  ...['Sticker', 'Agent', 'Music Kit', 'Collectible', 'Patch'],
  ...['印花', '探员', '音乐盒', '收藏品', '布章'],
];

/** The price range of all variants, such as "¥1.20~¥9.80". `undefined` when none is on sale. */
export function priceOf({ MinPrice, MaxPrice, Property }: RelatedGoods): string | undefined {
  if (!MinPrice) return undefined;
  const lowest = `${RMB}${saveNumber(MinPrice)}`;
  const type = Property?.findLast(({ Category }) => Category === 'Type')?.Value ?? '';
  return withoutVariants.includes(type) || !MaxPrice || MaxPrice === MinPrice
    ? lowest
    : `${lowest}~${RMB}${saveNumber(MaxPrice)}`;
}
