import type { MaterialSource, TradeUpMaterial } from '@/core/api/formulas';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { addMaterial, formulaInProgress } from '@/trade/formulas/inProgress';
import { materialLimit } from '@/trade/formulas/records';

/** Adds a material, or shows why that isn't possible. Returns whether it was added. */
export function add(material: TradeUpMaterial, source: MaterialSource): boolean {
  const refusal = addMaterial(material, source);
  if (refusal === 'differs') ToastUtil.showText(t('trade_up_add_same'));
  if (refusal === 'souvenir') ToastUtil.showText(t('trade_up_no_souvenir'));
  if (refusal === 'full')
    ToastUtil.showText(t('trade_up_lessthan_items', { count: materialLimit(formulaInProgress()) }));
  return !refusal;
}
