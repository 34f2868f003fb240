import { getReferencePrice, getRelationship } from '@/core/api/itemTypes';
import type { ItemTypeKey } from '@/core/api/market';
import { useApiQuery } from '@/core/net/queries';
import { stored, useStored } from '@/core/store';

/**
 * Props for `SKUDetailHeader`: the item's price on Steam or the other market, as the user has selected, and the case
 * that it is from.
 */
export function useItemSources(key: ItemTypeKey, game: string, HashName = '') {
  const source = useStored('referencePriceType') === 1 ? 1 : 0;
  const price = useApiQuery(
    getReferencePrice,
    { State: source, GameId: game, ...('Id' in key && { Id: key.Id }), ...(HashName && { HashName }) },
    { quiet: true, when: 'Id' in key || !!HashName },
  );
  const cases = useApiQuery(
    getRelationship,
    { steamGameId: game, hashName: HashName },
    { quiet: true, when: !!HashName },
  ).data;
  return {
    reference: {
      source,
      price: price.data,
      hasFailed: !!price.failure,
      onSwitch: () => stored.set('referencePriceType', source ? 0 : 1),
    },
    caseLink: !cases?.RelationshipGoods?.length ? undefined : cases.Relation === 1 ? 'case_contents' : 'from_case',
  } as const;
}
