import { getAssetPreviews, type AssetPreview } from '@/core/api/market';
import { callApi } from '@/core/net/callApi';
import type { Page } from '@/core/contract';
import { getCurrentGame } from '@/core/account/selectedGame';

/**
 * Lays what Steam knows about each item over the rows of a list, by asset id. Rows that Steam says nothing of stay as they are,
 * and the first fact for an asset counts. Lists differ in who wins where both have a field.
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

/** Rows don't wait longer for their facts. */
const LONGEST = 6000;

/** Asks for the facts of rows. A question that fails or takes too long costs the rows nothing but their facts. */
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

/** For lists that come page by page: `usePagedList(call, conditions, { complete: pageWithFacts(game), … })`. */
export const pageWithFacts =
  (game?: string, wins?: 'facts' | 'row') =>
  async <Row extends { AssetId: string }>(page: Page<Row>, signal: AbortSignal): Promise<Page<Row>> =>
    page?.PageResult?.length ? { ...page, PageResult: await withFacts(page.PageResult, game, signal, wins) } : page;
