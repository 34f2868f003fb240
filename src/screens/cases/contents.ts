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

/** For the other rarities nobody can publish a purchase request. Servers send the names in the app's language. */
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

/** The rarities that can be asked for, and the place of this one among them; -1 when it can't. */
export function requestOf(sections: readonly CaseContentSection[], name: string) {
  const listData = sections.filter((section) => requestable.includes(section.name));
  return { listData, quality: listData.findIndex((section) => section.name === name) };
}

/** Items of these types have one price for all their variants. */
const withoutVariants = [
  ...['Sticker', 'Agent', 'Music Kit', 'Collectible', 'Patch'],
  ...['印花', '探员', '音乐盒', '收藏品', '布章'],
];

/** "¥1.20~¥9.80": what the cheapest and the dearest variant cost. `undefined` when nothing is on sale. */
export function priceOf({ MinPrice, MaxPrice, Property }: RelatedGoods): string | undefined {
  if (!MinPrice) return undefined;
  const lowest = `${RMB}${saveNumber(MinPrice)}`;
  const type = Property?.findLast(({ Category }) => Category === 'Type')?.Value ?? '';
  return withoutVariants.includes(type) || !MaxPrice || MaxPrice === MinPrice
    ? lowest
    : `${lowest}~${RMB}${saveNumber(MaxPrice)}`;
}
