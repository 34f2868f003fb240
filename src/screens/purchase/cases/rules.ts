import { accSub, compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { BoxPurchaseGoods } from '../api';

/** By their numbers, from 1. */
const rarities: readonly (readonly [zh: string, en: string])[] = [
  ['消费级', 'Consumer Grade'],
  ['工业级', 'Industrial Grade'],
  ['军规级', 'Mil-Spec Grade'],
  ['受限', 'Restricted'],
  ['保密', 'Classified'],
  ['隐秘', 'Covert'],
];

/** The server's number of a rarity by its name, in either language; 0 for any other. */
export const rarityOf = (name: string | undefined): number =>
  rarities.findIndex((names) => (names as readonly string[]).includes(name ?? '')) + 1;

/** What the fund has to cover: the dearest of the items, and neither their sum nor their count. */
export const highestOf = (goods: readonly Pick<BoxPurchaseGoods, 'PurchaseUnitPrice'>[]): number =>
  Math.max(0, ...goods.map(({ PurchaseUnitPrice }) => PurchaseUnitPrice));

/** What the fund lacks for that; `undefined` for nothing. */
export function missingFor(
  goods: readonly Pick<BoxPurchaseGoods, 'PurchaseUnitPrice'>[],
  balance: Amount,
): string | undefined {
  const missing = toMoney(accSub(highestOf(goods), balance));
  return compareMoney(missing, 0) > 0 ? missing : undefined;
}
