import { useEffect, useEffectEvent, useId, useState } from 'react';
// eslint-disable-next-line no-restricted-imports -- loads once: from then on, the user edits it
import { useQuery } from '@tanstack/react-query';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getShelfPreference, type ShelfPreference } from '@/core/api/shelving';
import { getQueryTradeConfig, type TradeConfig } from '@/core/api/verification';
import { withTimeout } from '@/core/helpers/withTimeout';
import { sameId } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { asFailure, type CallOptions, type Failure } from '@/core/net/callApi';
import { getRecord } from '@/core/net/record';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { getGoodsConfig, getListingTerms, getOneClickPrices } from './api';
import type { LeaseLimits } from './edits';
import { isForRent, isMergedRow } from './item';
import { preSaleRules, splitArrayBasedOnProperties, type MergeRules } from './merging';
import {
  initEditPriceData,
  isSpecial,
  itemsOf,
  termsIdOf,
  updateShelfData,
  withSpecialPrices,
  type ShelfSource,
} from './prepare';
import { getGoodIs } from './pricing';
import type { PreparedRows } from './useShelfRows';

/** Parameters of the listing forms: items of the inventory, or existing listings to edit. */
export interface ShelvingParams {
  data?: readonly ShelfSource[];
  editData?: readonly ShelfSource[];
  /** Edits the listings in `editData`. */
  editPrice?: boolean;
  from?: string;
}

type TradeLimits = LeaseLimits & Pick<TradeConfig, 'MinimumDiscount' | 'MaximumMultiple'>;

/** The default limits, if the platform sends none. */
export const usualLimits: LeaseLimits = { RentDayMin: 8, RentDayMax: 40, LongRentDay: 21 };

const limitsOf = (config: TradeConfig): TradeLimits => ({
  ...config,
  RentDayMin: config.RentDayMin || usualLimits.RentDayMin,
  RentDayMax: config.RentDayMax || usualLimits.RentDayMax,
  LongRentDay: config.LongRentDay || usualLimits.LongRentDay,
});

interface ShelfStart extends PreparedRows {
  preference: ShelfPreference;
  limits: TradeLimits;
}

const pricing = { SupportWearPrice: true, SupportSpecial: true, SupportSticker: true };

/**
 * Loads the initial rows of a listing form, the user's defaults and the platform's limits. `null` if a listing is gone.
 */
export async function loadShelf(
  { data = [], editData = [], editPrice = false }: ShelvingParams,
  rules: MergeRules,
  game: string,
  options: CallOptions = {},
): Promise<ShelfStart | null> {
  const isPreSale = rules === preSaleRules;
  const given = editPrice ? editData : data;
  // Item types can have two ids. Pre-sales use `PreGoodsId` if it is set.
  const sources = isPreSale ? given.map((one) => ({ ...one, GoodsId: one.PreGoodsId || one.GoodsId })) : given;
  const items = sources.flatMap(itemsOf);
  const AssetIds = items.flatMap(({ AssetId }) => (AssetId ? [String(AssetId)] : []));
  const goodsIds = [...new Set(sources.map(({ GoodsId }) => GoodsId || ''))];
  // The form warns about stickers, and prices rare patterns separately, so these details are required. Merged items and
  // listings may lack them.
  const needsFacts = game === CS2 && items.some(({ PaintLabel, Stickers }) => !PaintLabel && !Stickers);

  const quiet = { ...options, quiet: true };
  const previews = AssetIds.length
    ? getRecord(getAssetPreviews, { SteamGameId: game, AssetIds }, quiet, [])
    : Promise.resolve([]);
  const [preference, config, terms, facts = [], types] = await Promise.all([
    // The server may have no record for users who have never set their defaults.
    getRecord(getShelfPreference, undefined, options, {}),
    getRecord(getQueryTradeConfig, undefined, options),
    editPrice ? getRecord(getListingTerms, items.map(termsIdOf), options, []) : undefined,
    needsFacts ? previews : withTimeout(previews),
    isPreSale && !editPrice ? withTimeout(getRecord(getGoodsConfig, goodsIds, quiet, [])) : undefined,
  ]);
  const rows = terms
    ? initEditPriceData(sources, terms, preference, facts)
    : updateShelfData(sources, preference, facts);
  if (!rows) return null;

  const special = rows.filter(isSpecial);
  const query = { goodsInfos: getGoodIs(special, game), IsMarge: false, SteamId: '-1', OneClickConfig: pricing };
  // Required: without these prices, special items would be compared with the price of their type, and a price that is
  // much too low would cause no warning.
  const prices = special.length ? await getRecord(getOneClickPrices, query, options, []) : [];
  const priced = withSpecialPrices(rows, prices).map((row) => ({
    ...row,
    ClaimType: terms && isForRent(row) ? row.ClaimType : (stored.get('SelectClaimType') ?? row.ClaimType),
    // If this can't be loaded, the inventory's own value is used.
    SupportRent: types?.some((type) => type.SupportRent && sameId(type.GoodsId, row.GoodsId)) ?? row.SupportRent,
  }));
  const areMerged = sources.some(({ Items }) => (Items?.length ?? 0) > 1);
  const shown = terms && areMerged ? splitArrayBasedOnProperties(priced, rules) : priced;
  return { rows: shown, isMerged: shown.some(isMergedRow), preference, limits: limitsOf(config) };
}

export interface ShelfSourceResult {
  start: ShelfStart | undefined;
  failure: Failure | undefined;
}

/** Loads the initial data of a listing form. It loads only once, since the user edits the rows afterwards. */
export function useShelfSource(params: ShelvingParams, rules: MergeRules): ShelfSourceResult {
  const page = usePage();
  const game = useGame();
  const [start, setStart] = useState<ShelfStart>();
  const { data, error } = useQuery({
    queryKey: ['shelf', useId()],
    queryFn: ({ signal }) => loadShelf(params, rules, game, { signal }),
    enabled: !start,
  });
  if (data && !start) setStart(data);

  const isGone = data === null;
  const leave = useEffectEvent(() => {
    ToastUtil.showText(t('kc_no_support_change_money_tip'));
    // The list below still shows the missing listing.
    reload();
    page.close();
  });
  useEffect(() => {
    if (isGone) leave();
  }, [isGone]);

  return { start, failure: asFailure(error) };
}
