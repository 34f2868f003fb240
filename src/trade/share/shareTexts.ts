import type { Id } from '@/core/helpers/sameId';
import { RMB } from '@/core/settings';
import { removeTrailingZerosWithRegex, type Amount } from '@/core/helpers/money';
import type { LookUp } from '@/core/i18n/texts';
import type { CodeType } from '@/core/api/sharing';

/** The thing that is shared. `codeType` decides which fields are used. */
export interface Shared {
  codeType?: CodeType;
  /** The id of the thing: the number of a listing, or the id of an item type, user, team, asset, formula or furnace. */
  codeWord?: Id;
  goodsName?: string;
  tradeType?: 'buy' | 'rent';
  price?: Amount;
  paintWear?: Amount;
  /** The name of a gem or phase. */
  paintLabel?: string;
  /** The lowest cost of a trade-up formula. */
  minSellPrice?: Amount;
  /** The description of a furnace. */
  shareDesc?: string;
}

/** The cheapest listing of an item type, if known. */
export interface Lowest {
  price?: Amount;
  wear?: Amount;
}

const isAbove0 = (amount: Amount): boolean => Number(amount) > 0;

/** Cuts a wear off after ten decimals, without rounding. */
export const cutWear = (wear: Amount): string =>
  (typeof wear === 'number' ? removeTrailingZerosWithRegex(wear) : String(wear ?? '')).replace(/(\.\d{10})\d+/, '$1');

/** The code with a description, for a chat message. */
export function codeTextOf(code: string, shared: Shared, lowest: Lowest, t: LookUp): string {
  const { codeType, goodsName = '', tradeType, price, paintWear, paintLabel } = shared;
  const facts: (string | false | undefined)[] = [goodsName];
  if (codeType === 1) {
    facts.push(
      isAbove0(lowest.price) && `${lowest.price}${t('price_unit')}`,
      isAbove0(lowest.wear) && cutWear(lowest.wear),
    );
  } else if (codeType === 0 || codeType === 4) {
    const unit = `${t('price_unit')}${tradeType === 'rent' ? t('sale_day') : ''}`;
    facts.push(!!Number(price) && `${price}${unit}`, isAbove0(paintWear) && cutWear(paintWear), paintLabel);
  } else if (codeType !== 6 && codeType !== 7) return code;
  return `${code}「${facts.filter((fact, index) => !index || fact).join('_')}」`;
}

/** The subtitle of a shared page. `about` is the platform's slogan. */
export function descriptionOf(shared: Shared, lowest: Lowest, about: string, t: LookUp, joint = '\n'): string {
  const { codeType, tradeType, price, paintWear, paintLabel, minSellPrice, shareDesc = '' } = shared;
  const lines = (): (string | false | undefined)[] => {
    switch (codeType) {
      case 0:
      case 4: {
        const facts = [paintLabel, isAbove0(paintWear) && cutWear(paintWear)].filter(Boolean).join('_');
        return [!!Number(price) && `￥${price}${tradeType === 'rent' ? t('sale_day') : ''}`, facts || about];
      }
      case 1:
        return [isAbove0(lowest.price) && `￥${lowest.price}`, isAbove0(lowest.wear) && String(lowest.wear), about];
      case 3:
        return [t('sy_shipinbutie'), about];
      case 6:
      case 7:
        return [isAbove0(minSellPrice) && `${t('preliminary_cost')}:${RMB}${minSellPrice}`, about];
      case 8:
        return [shareDesc];
      default:
        return [about];
    }
  };
  return lines().filter(Boolean).join(joint);
}

/** The things that can have a share code. */
export type ShareKind =
  | 'ShareGoods'
  | 'ShareSKU'
  | 'ShareStock'
  | 'SharePrivateGoods'
  | 'ShareUserShop'
  | 'ShareJoinTeam'
  | 'RecipeDetails'
  | 'FurnaceDetail';

export const kindOf: Record<CodeType, ShareKind> = {
  0: 'ShareGoods',
  1: 'ShareSKU',
  2: 'ShareUserShop',
  3: 'ShareJoinTeam',
  4: 'ShareGoods',
  6: 'RecipeDetails',
  7: 'RecipeDetails',
  8: 'FurnaceDetail',
};

/** The code without its description. It has 26 characters. */
export const bareCode = (codeText: string): string => codeText.slice(0, 26);

export const linkOf = (shareAddress: string, code: string): string => `${shareAddress}share/${code}`;

/** The message for a chat. The app recognises it in the clipboard, and opens the shared thing. */
export function messageOf(
  kind: ShareKind,
  { title, pnCode, shareAddress }: { title: string; pnCode: string; shareAddress: string },
  t: LookUp,
): string {
  switch (kind) {
    case 'SharePrivateGoods':
      return t('sy_copyandopenprivate') + pnCode;
    case 'ShareUserShop':
      return t('sy_copyandopenshop', { title, pnCode }) + linkOf(shareAddress, pnCode);
    case 'ShareJoinTeam':
      return t('sy_copyandopenteam', { title, pnCode }) + linkOf(shareAddress, pnCode);
    case 'RecipeDetails':
      return t('sy_copypeifang_detail') + pnCode;
    case 'FurnaceDetail':
      return t('sy_copypeifang_detail') + pnCode + title;
    default:
      return t('sy_copyandopen') + pnCode;
  }
}
