import { OfferStep, type OneClickOfferItem, type ResolvedOffer } from '../api';

const needsConfirmation = ({ NeedMobileConfirmation, NeedEmailConfirmation }: ResolvedOffer): boolean =>
  !!(NeedMobileConfirmation || NeedEmailConfirmation);

/** The ids of the offers that can be sent or accepted. */
export const openOffers = (rows: readonly OneClickOfferItem[]): string[] =>
  rows
    .filter(({ State }) => State === OfferStep.toSend || State === OfferStep.toAccept)
    .map(({ OrderNum }) => OrderNum);

/** Applies the results of handling all offers together. Offers without a result stay as they were. */
export function applyResults(
  rows: readonly OneClickOfferItem[],
  results: readonly ResolvedOffer[],
): { rows: OneClickOfferItem[]; toConfirm: string[] } {
  const ends = new Map<string, boolean>();
  for (const result of results)
    ends.set(String(result.OrderNum), needsConfirmation(result) || (ends.get(String(result.OrderNum)) ?? false));
  return {
    rows: rows.map((row) => {
      const isToConfirm = ends.get(String(row.OrderNum));
      if (isToConfirm === undefined) return row;
      return { ...row, State: isToConfirm ? OfferStep.toConfirm : OfferStep.done };
    }),
    toConfirm: [...ends].filter(([, isToConfirm]) => isToConfirm).map(([num]) => num),
  };
}
