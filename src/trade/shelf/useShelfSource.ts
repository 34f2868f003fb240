import { useEffect, useEffectEvent, useState } from 'react';
import { hasId } from '@/core/helpers/sameId';
import { CS2, useGame } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { getQueryTradeConfig, type TradeConfig } from '@/core/api/verification';
import { t } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { useApiQuery, type QueryResult } from '@/core/net/queries';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { getShelfPreference, type ShelfPreference } from '@/core/api/shelving';
import { usePage } from '@/core/navigation/page';
import { getGoodsConfig, getListingTerms, getOneClickPrices } from './api';
import type { LeaseLimits } from './edits';
import { isForRent, isMergedRow } from './item';
import { splitArrayBasedOnProperties, type MergeRules } from './merging';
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

export interface ShelfSourceResult {
  /** The rows to begin with, once everything is there that decides about them. */
  start: ShelfStart | undefined;
  failure: Failure | undefined;
}

/** How long the rows wait for what only adds to them, in milliseconds. */
const LONGEST = 3000;

const own = { SupportWearPrice: true, SupportSpecial: true, SupportSticker: true };

/**
 * Loads the initial rows of a listing form, the user's defaults and the platform's limits. `null` if a listing is gone.
 */
export function useShelfSource(
  { data = [], editData = [], editPrice = false }: ShelvingParams,
  rules: MergeRules,
  isPreSale = false,
): ShelfSourceResult {
  const page = usePage();
  const [start, setStart] = useState<ShelfStart>();
  const when = !start;
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), LONGEST);
    return () => clearTimeout(timer);
  }, []);
  /** A side query: without its response the rows are a little poorer. */
  const isOver = ({ data, failure }: QueryResult<unknown>) => isLate || data !== undefined || failure !== undefined;
  const game = useGame();
  const given = editPrice ? editData : data;
  // Item types can have two ids. Pre-sales use `PreGoodsId` if it is set.
  const sources = isPreSale ? given.map((one) => ({ ...one, GoodsId: one.PreGoodsId || one.GoodsId })) : given;
  const items = sources.flatMap(itemsOf);
  const areMerged = sources.some(({ Items }) => (Items?.length ?? 0) > 1);
  // Their seller is warned by these facts, and a rare pattern has a price of its own. Merged items and listings may come without them.
  const needsFacts = game === CS2 && items.some(({ PaintLabel, Stickers }) => !PaintLabel && !Stickers);
  const assets = items.flatMap(({ AssetId }) => (AssetId ? [String(AssetId)] : []));

  // Who has never set any may have none.
  const preference = useApiQuery(getShelfPreference, undefined, { when, fresh: true, empty: {} });
  const config = useApiQuery(getQueryTradeConfig, undefined, { when });
  const ids = items.map(termsIdOf);
  const terms = useApiQuery(getListingTerms, ids, {
    when: when && editPrice && ids.length > 0,
    fresh: true,
    empty: [],
  });
  const facts = useApiQuery(
    getAssetPreviews,
    { SteamGameId: game, AssetIds: assets },
    { when: when && assets.length > 0, quiet: true, empty: [] },
  );
  const goods = [...new Set(sources.map(({ GoodsId }) => GoodsId || ''))];
  const asksGoods = isPreSale && !editPrice && goods.length > 0;
  const support = useApiQuery(getGoodsConfig, goods, { when: when && asksGoods, quiet: true, empty: [] });

  const isReady =
    preference.data !== undefined &&
    config.data !== undefined &&
    (!editPrice || !ids.length || terms.data !== undefined) &&
    (!assets.length || (needsFacts ? facts.data !== undefined : isOver(facts))) &&
    (!asksGoods || isOver(support));
  const begun = !isReady
    ? undefined
    : editPrice
      ? initEditPriceData(sources, terms.data ?? [], preference.data ?? {}, facts.data ?? [])
      : updateShelfData(sources, preference.data ?? {}, facts.data ?? []);
  const isGone = isReady && !begun;

  const special = (begun ?? []).filter(isSpecial);
  const prices = useApiQuery(
    getOneClickPrices,
    { goodsInfos: getGoodIs(special, game), IsMarge: false, SteamId: '-1', OneClickConfig: own },
    { when: when && special.length > 0, empty: [] },
  );

  const leave = useEffectEvent(() => {
    ToastUtil.showText(t('kc_no_support_change_money_tip'));
    // The list below still shows the missing listing.
    reload();
    page.close();
  });
  useEffect(() => {
    if (isGone) leave();
  }, [isGone]);

  const source = {
    start,
    failure:
      preference.failure ??
      config.failure ??
      terms.failure ??
      (needsFacts ? facts.failure : undefined) ??
      // The price of their type would read as theirs, and nobody would be warned of selling them far too cheaply.
      prices.failure,
  };
  if (start || !begun || (special.length > 0 && !prices.data) || !preference.data || !config.data) return source;

  let rows = withSpecialPrices(begun, prices.data ?? []).map((row) =>
    editPrice && isForRent(row) ? row : { ...row, ClaimType: stored.get('SelectClaimType') ?? row.ClaimType },
  );
  // When nobody can tell, they can be let as the inventory says.
  if (asksGoods && support.data) {
    const rentable = support.data.filter(({ SupportRent }) => SupportRent).map(({ GoodsId }) => GoodsId);
    rows = rows.map((row) => ({ ...row, SupportRent: hasId(rentable, row.GoodsId) }));
  }
  if (editPrice && areMerged) rows = splitArrayBasedOnProperties(rows, rules);
  setStart({ rows, isMerged: rows.some(isMergedRow), preference: preference.data, limits: limitsOf(config.data) });
  return source;
}
