import { getAssetPreviews, type AssetPreview } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import type { Page } from '@/core/contract';
import { getCurrentGame } from '@/core/account/selectedGame';

/**
 * Merges the Steam facts into a list's rows, by asset id. Rows without facts stay as they are, and the first record of an asset counts.
 * `wins` decides where both have a field.
 */
export function joinFacts<Row extends { AssetId: string }>(
  rows: readonly Row[],
  facts: readonly AssetPreview[] | null,
  wins: 'facts' | 'row' = 'facts',
): Row[] {
  const byAsset = new Map<string, AssetPreview>();
  for (const fact of facts ?? []) if (!byAsset.has(String(fact.AssetId))) byAsset.set(String(fact.AssetId), fact);
  return rows.map((row) => {
    const fact = byAsset.get(String(row.AssetId));
    if (!fact) return row;
    return wins === 'facts' ? { ...row, ...fact } : { ...fact, ...row };
  });
}

/** How long rows wait for their facts, in milliseconds. */
const LONGEST = 6000;

/** Loads the facts of rows. When the request fails or takes too long, the rows come without them. */
export async function withFacts<Row extends { AssetId: string }>(
  rows: readonly Row[],
  game?: string,
  signal?: AbortSignal,
  wins?: 'facts' | 'row',
): Promise<Row[]> {
  const AssetIds = rows.map(({ AssetId }) => AssetId).filter(Boolean);
  if (!AssetIds.length) return [...rows];
  const SteamGameId = game || getCurrentGame()?.SteamGameID || '730';
  const facts = await new Promise<AssetPreview[] | null>((resolve) => {
    const timer = setTimeout(() => resolve(null), LONGEST);
    callApi(getAssetPreviews, { SteamGameId, AssetIds }, { signal, quiet: true })
      .then(resolve, () => resolve(null))
      .finally(() => clearTimeout(timer));
  });
  return joinFacts(rows, facts, wins);
}

/** For paged lists: `usePagedList(call, conditions, { complete: pageWithFacts(game), … })`. */
export const pageWithFacts =
  (game?: string, wins?: 'facts' | 'row') =>
  async <Row extends { AssetId: string }>(page: Page<Row>, signal: AbortSignal): Promise<Page<Row>> =>
    page?.PageResult?.length ? { ...page, PageResult: await withFacts(page.PageResult, game, signal, wins) } : page;
