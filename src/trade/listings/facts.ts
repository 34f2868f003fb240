import { getAssetPreviews, type AssetPreview } from '@/core/api/market';
import { withTimeout } from '@/core/helpers/withTimeout';
import { filled } from '@/core/helpers/checks';
import { callApi } from '@/core/net/callApi';
import { rowsWhere, type PagedResult } from '@/core/net/pagedList';
import type { Page } from '@/core/contract';

type Winner = 'facts' | 'row';

/**
 * Merges item details from Steam into a list's rows, by asset id. If an asset has several records, the first one
 * counts. Rows without a record are marked: see `knownToSteam`. `wins` decides which value is used if both have one.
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

/** Whether Steam knows the row's item. If the details couldn't be loaded, all rows count as known. */
export const isKnownToSteam = (row: object): boolean => !('isUnknownToSteam' in row);

export const knownToSteam = <Row extends object, Read>(list: PagedResult<Row, Read>): PagedResult<Row, Read> =>
  rowsWhere(list, isKnownToSteam);

/** How long rows wait for their item details, in milliseconds. */
const LONGEST = 6000;

/**
 * Loads the item details of rows from Steam. If the request fails or takes too long, the rows are returned without
 * them.
 */
export async function withFacts<Row extends { AssetId: string }>(
  rows: readonly Row[],
  SteamGameId: string,
  signal?: AbortSignal,
  wins?: Winner,
): Promise<Row[]> {
  const AssetIds = rows.map(({ AssetId }) => AssetId).filter(Boolean);
  if (!AssetIds.length) return [...rows];
  const facts = await withTimeout(
    callApi(getAssetPreviews, { SteamGameId, AssetIds }, { signal, quiet: true }),
    LONGEST,
  );
  return joinFacts(rows, facts ?? null, wins);
}

/** The `enrich` option of a paged list: `usePagedList(call, conditions, { enrich: pageWithFacts(game), … })`. */
export const pageWithFacts =
  (game: string, wins?: Winner) =>
  async <Row extends { AssetId: string }>(page: Page<Row>, signal: AbortSignal): Promise<Page<Row>> => ({
    ...page,
    PageResult: await withFacts(page.PageResult, game, signal, wins),
  });
