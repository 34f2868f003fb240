import { toMoney, type Amount } from '@/core/helpers/money';
import { isEmpty } from '@/core/helpers/checks';
import { RMB } from '@/core/settings';
import type { SKUInfo } from '@/core/api/market';
import type { useTexts } from '@/core/i18n/texts';

/** The kind of listings in a market: on sale, on sale in their cool-down, leases to take over, or for rent. */
export type Zone = 'sale' | 'coolDown' | 'transfer' | 'rent';

/** Above this number, the count is shown as "1000+". */
const COUNTED = 1000;

/** The price of an item type in a zone, and the texts beside it. Texts for missing fields are omitted. */
export function offerOf(
  row: Partial<SKUInfo>,
  zone: Zone,
  t: ReturnType<typeof useTexts>,
): { price: Amount; unit?: string; note?: string; deposit?: string; worth?: string } {
  if (zone === 'rent') {
    const { RentGoodsBottomPrice: price, RentGoodsBottomDeposits: deposit } = row;
    return {
      price,
      unit: t('sale_day'),
      deposit: isEmpty(deposit) ? undefined : `${t('yajin')} ${t('sy_rmb', { count: toMoney(deposit) })}`,
      worth: row.ReferencePrice ? RMB + toMoney(row.ReferencePrice) : t('zanwu'),
    };
  }
  if (zone === 'transfer') return { price: row.BottomPrice };
  const [price, count] =
    zone === 'coolDown' ? [row.PreSaleBottomPrice, row.PreSaleCount] : [row.BottomPrice, row.SellingTotal];
  if (typeof count !== 'number') return { price };
  return { price, note: count > COUNTED ? t('sy_1000jianzaishou') : t('sy_jianzaishou', { count }) };
}
