import { accSub, compareMoney, toMoney, type Amount } from '@/core/helpers/money';
import type { BoxPurchaseGoods } from '../api';

/** The rarities in the order of the server's numbers, which begin at 1. */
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

/** The amount that the fund has to cover: the price of the most expensive item, not the sum of all. */
export const highestOf = (goods: readonly Pick<BoxPurchaseGoods, 'PurchaseUnitPrice'>[]): number =>
  Math.max(0, ...goods.map(({ PurchaseUnitPrice }) => PurchaseUnitPrice));

/** How much the fund lacks for these items; `undefined` if it covers them. */
export function missingFor(
  goods: readonly Pick<BoxPurchaseGoods, 'PurchaseUnitPrice'>[],
  balance: Amount,
): string | undefined {
  const missing = toMoney(accSub(highestOf(goods), balance));
  return compareMoney(missing, 0) > 0 ? missing : undefined;
}
