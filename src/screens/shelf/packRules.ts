import type { AssetPreview } from '@/core/api/market';
import { accDiv, accMul, accSub, compareMoney, sum, toMoney } from '@/core/helpers/money';
import { isPriced, type PriceBand } from '@/trade/shelf/item';

/** An item of a package: from the inventory, or of a package that is on sale already. */
export interface PackItem extends Partial<
  Pick<
    AssetPreview,
    | 'AssetId'
    | 'GoodsId'
    | 'Icon'
    | 'Property'
    | 'PaintWear'
    | 'Stickers'
    | 'Keychains'
    | 'PaintLabel'
    | 'PaintSeedLabel'
  >
> {
  StockId?: string;
  GoodsName?: string;
  Name?: string;
  HasAlias?: boolean;
  ReferencePrice?: number | string | null;
  RefPrice?: number | string | null;
}

export const nameOf = ({ GoodsName, Name }: PackItem): string => GoodsName || Name || '';

/** The reference price in yuan; `undefined` if the platform has none. */
export const referenceOf = ({ ReferencePrice, RefPrice }: PackItem): number | string | undefined =>
  [ReferencePrice, RefPrice].find(isPriced) ?? undefined;

/** The sum of the reference prices, each rounded to whole cents. */
export const totalReference = (items: readonly PackItem[]): number =>
  sum(...items.map((item) => toMoney(referenceOf(item) ?? 0)));

/** How far a price is from the items' value, as a fraction; `undefined` if there is nothing to compare. */
export const distanceOf = (price: string, total: number): number | undefined =>
  price && total > 0 ? accDiv(accSub(price, total), total) : undefined;

/** Whether the price has to be confirmed. Until the band has loaded, every price has to. */
export const isThePricingAbnormal = (price: string, total: number, { MinimumDiscount, MaximumMultiple }: PriceBand) =>
  compareMoney(price, accMul(total, MaximumMultiple)) > 0 || compareMoney(price, accMul(total, MinimumDiscount)) < 0;

export const isSpecialItem = ({ PaintLabel, PaintSeedLabel }: PackItem): boolean => !!PaintLabel || !!PaintSeedLabel;

/** The item that gives the package its name: the first of the most expensive ones. */
export const dearestOf = (items: readonly PackItem[]): PackItem | undefined =>
  items.reduce<PackItem | undefined>(
    (best, item) => (compareMoney(referenceOf(item) ?? 0, (best && referenceOf(best)) ?? 0) > 0 ? item : best),
    undefined,
  );
