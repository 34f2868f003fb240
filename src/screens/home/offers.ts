import { toMoney } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import type { SKUInfo } from '@/core/api/market';
import type { useTexts } from '@/core/i18n/texts';

/** What a list shows: items on sale, those still in their cool-down, running leases, or items for rent. */
export type Zone = 'sale' | 'coolDown' | 'transfer' | 'rent';

/** Larger counts are told in round figures. */
const COUNTED = 1000;

/** What an item type costs in a zone, and what stands beside its price. */
export function offerOf(
  row: SKUInfo,
  zone: Zone,
  t: ReturnType<typeof useTexts>,
): { price: number; unit?: string; note?: string; deposit?: string; worth?: string } {
  if (zone === 'rent') {
    return {
      price: row.RentGoodsBottomPrice,
      unit: t('sale_day'),
      deposit: `${t('yajin')} ${t('sy_rmb', { count: toMoney(row.RentGoodsBottomDeposits) })}`,
      worth: row.ReferencePrice ? RMB + toMoney(row.ReferencePrice) : t('zanwu'),
    };
  }
  if (zone === 'transfer') return { price: row.BottomPrice };
  const [price, count] =
    zone === 'coolDown' ? [row.PreSaleBottomPrice, row.PreSaleCount] : [row.BottomPrice, row.SellingTotal];
  return { price, note: count > COUNTED ? t('sy_1000jianzaishou') : t('sy_jianzaishou', { count }) };
}
