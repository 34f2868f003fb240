import { sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import type { MarkKind } from '@/components/goods/Mark';
import type { ListingRecord, Side } from './listing';

/**
 * The marks of a listing: how the seller delivers, and their guarantees. All lists show the same marks in the same
 * order.
 */
export function marksOf(
  listing: ListingRecord,
  { side = 'buy', hasBond = false }: { side?: Side; /** The seller has paid a bond. */ hasBond?: boolean } = {},
): MarkKind[] {
  const { IsTradeMsgInfo, IsFirst, IsAutoShipping, IsCompensation, IsAnXInBuy, SaveReturn, GameId } = listing;
  const isSale = side === 'buy';
  const all: [MarkKind, unknown][] = [
    ['record', IsTradeMsgInfo],
    ['fast', IsFirst && !IsAutoShipping],
    ['automatic', IsAutoShipping],
    ['compensation', IsCompensation],
    ['bond', isSale && hasBond],
    ['safeBuy', isSale && IsAnXInBuy],
    ['pendingFunds', isSale && SaveReturn && sameId(GameId, CS2)],
  ];
  return all.filter(([, isThere]) => isThere).map(([kind]) => kind);
}
