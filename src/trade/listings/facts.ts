import { getAssetPreviews, type AssetPreview } from '@/core/api/market';
import { briefly } from '@/core/helpers/briefly';
import { filled } from '@/core/helpers/checks';
import { callApi } from '@/core/net/callApi';
import { rowsWhere, type PagedResult } from '@/core/net/pagedList';
import type { Page } from '@/core/contract';

type Winner = 'facts' | 'row';

/**
 * Merges the Steam facts into a list's rows, by asset id. The first record of an asset counts, and rows that the facts don't name are marked:
 * see `knownToSteam`. `wins` decides where both have filled a field.
 */
export function joinFacts<Row extends { AssetId: string }>(
  rows: readonly Row[],
  facts: readonly AssetPreview[] | null,
  wins: Winner = 'facts',
): Row[] {
  const byAsset = new Map<string, AssetPreview>();
  for (const fact of facts ?? []) if (!byAsset.has(String(fact.AssetId))) byAsset.set(String(fact.AssetId), fact);
  return rows.map((row) => {
    const fact = byAsset.get(String(row.AssetId));
    if (!fact) return facts ? { ...row, isUnknownToSteam: true } : row;
    return wins === 'row' ? { ...row, ...fact, ...filled(row) } : { ...fact, ...row, ...filled(fact) };
  });
}

/** Where the facts themselves couldn't be loaded, all rows count as known. */
export const isKnownToSteam = (row: object): boolean => !('isUnknownToSteam' in row);

export const knownToSteam = <Row extends object, Read>(list: PagedResult<Row, Read>): PagedResult<Row, Read> =>
  rowsWhere(list, isKnownToSteam);

/** How long rows wait for their facts, in milliseconds. */
const LONGEST = 6000;

/** Loads the facts of rows. When the request fails or takes too long, the rows come without them. */
export async function withFacts<Row extends { AssetId: string }>(
  rows: readonly Row[],
  SteamGameId: string,
  signal?: AbortSignal,
  wins?: Winner,
): Promise<Row[]> {
  const AssetIds = rows.map(({ AssetId }) => AssetId).filter(Boolean);
  if (!AssetIds.length) return [...rows];
  const facts = await briefly(callApi(getAssetPreviews, { SteamGameId, AssetIds }, { signal, quiet: true }), LONGEST);
  return joinFacts(rows, facts ?? null, wins);
}

/** For paged lists: `usePagedList(call, conditions, { complete: pageWithFacts(game), … })`. */
export const pageWithFacts =
  (game: string, wins?: Winner) =>
  async <Row extends { AssetId: string }>(page: Page<Row>, signal: AbortSignal): Promise<Page<Row>> => ({
    ...page,
    PageResult: await withFacts(page.PageResult, game, signal, wins),
  });
