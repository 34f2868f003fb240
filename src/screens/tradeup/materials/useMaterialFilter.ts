import { useState } from 'react';
import type { PropertyCondition } from '@/core/api/market';
import { getGoodsPropertyData } from '@/core/helpers/tags';
import { noSelection, type GoodsFilterFields, type GoodsFilterSelection } from '@/trade/goodsFilter/selection';
import { useGoodsFilter } from '@/trade/goodsFilter/useGoodsFilter';
import { useFormulaInProgress } from '@/trade/formulas/inProgress';
import { tagOf } from '@/trade/formulas/records';

/**
 * Replaces the rarity in the selection. If `rarity` is empty, the user's `own` one is restored. All other conditions
 * stay.
 */
export function withRarity(
  selection: GoodsFilterSelection,
  rarity: string,
  own: readonly PropertyCondition[] = [],
): GoodsFilterSelection {
  const others = selection.property.filter(({ Key }) => Key !== 'Rarity');
  const chosen = rarity ? getGoodsPropertyData(rarity) : own;
  return {
    ...selection,
    property: [...others, ...chosen],
    selectItemData: chosen.length ? 'Rarity' : selection.selectItemData,
  };
}

/**
 * The goods filter of a list of materials. It follows the rarity of the formula in progress, but users can still change
 * it in the filter.
 */
export function useMaterialFilter<Name extends keyof GoodsFilterFields>(names: readonly Name[]) {
  const [first] = useFormulaInProgress();
  const rarity = (first && tagOf(first, 'Rarity')?.Value) ?? '';
  const [followed, follow] = useState(rarity);
  /** The rarity that the user has selected. It is restored when the formula is empty again. */
  const [own, keep] = useState<readonly PropertyCondition[]>([]);
  const filter = useGoodsFilter('11', names, { start: withRarity(noSelection, rarity) });
  if (followed !== rarity) {
    follow(rarity);
    const shown = filter.selection.property.filter(({ Key }) => Key === 'Rarity');
    const isOwn = !followed || shown[0]?.Values[0] !== getGoodsPropertyData(followed)[0]?.Values[0];
    const chosen = isOwn ? shown : own;
    keep(chosen);
    filter.choose(withRarity(filter.selection, rarity, chosen));
  }
  return filter;
}
