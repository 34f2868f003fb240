import { useState } from 'react';
import { CS2 } from '@/core/account/selectedGame';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { exteriors } from '@/trade/propertyFilter/exteriors';
import { getBoxPurchasePage, type BoxChoice } from '../api';
import type { WeaponCasePurchaseParams } from './params';
import { rarityOf } from './rules';

type Wear = readonly [from: number | string, to: number | string];
export const anyWear: Wear = [0, 0];

interface Choice {
  /** The index of the rarity's tab; -1 for none. */
  tab: number;
  category: number;
  exterior: number;
  /** The range of wear within the exterior. Another exterior resets it to any wear. */
  wear: Wear;
}

/** The price range of an exterior, in yuan. Bounds are 0 if it has no price, and missing until it has loaded. */
interface ExteriorPrice {
  WearName: string;
  MinPrice?: number;
  MaxPrice?: number;
}

/** The selection of a case's items by rarity, category and exterior, and their prices. */
export function useCaseChoice({ caseInfo = {}, listData = [], formulaId, ...params }: WeaponCasePurchaseParams) {
  const t = useTexts();
  const [choice, setChoice] = useState<Choice>({
    tab: params.quality ?? 0,
    category: params.category ?? 0,
    exterior: params.exterior ?? 0,
    wear: anyWear,
  });
  const { tab, category, exterior } = choice;
  const group = listData[tab];
  const Rarity = rarityOf(group?.name ?? params.qualityName);
  const isForFormula = !isEmpty(formulaId);
  /** The choice that the prices were last requested for. Another exterior needs no new request. */
  const [asked, ask] = useState<BoxChoice>(
    isForFormula ? { FormulaId: formulaId! } : { Rarity, Quality: category, Exterior: 0 },
  );
  const query = useApiQuery(
    getBoxPurchasePage,
    { GameId: CS2, BoxHashName: caseInfo.BoxHashName || caseInfo.HashName || '', ...asked },
    { keep: true },
  );
  const page = query.isChanging ? undefined : query.data;
  // While the prices load, the exteriors already take their places.
  const awaited = query.isLoading ? exteriors.map(([name]) => ({ WearName: t(name) })) : [];
  // Some servers leave out a price of 0.
  const known = query.data?.PriceList?.map((each) => ({
    ...each,
    MinPrice: each.MinPrice || 0,
    MaxPrice: each.MaxPrice || 0,
  }));
  const prices: readonly ExteriorPrice[] = known ?? awaited;
  // With a trade-up, the response sets the choice, once per request. An exterior that was tapped while it loaded is
  // kept.
  const [heard, hear] = useState<BoxChoice>();
  const [tappedDuring, noteTap] = useState<BoxChoice>();
  if (isForFormula && page && heard !== asked) {
    const next = tappedDuring === asked ? exterior : page.Exterior;
    hear(asked);
    setChoice({
      tab: listData.findIndex(({ name }) => rarityOf(name) === page.Rarity),
      category: page.Quality || 0,
      exterior: next,
      wear: next === exterior ? choice.wear : anyWear,
    });
  }
  const place = exterior < prices.length ? exterior : 0;
  const wear = place === exterior ? choice.wear : anyWear;
  const price = prices[place];

  return {
    choice: { tab, category, exterior: place, wear },
    chooseWear: (range: Wear) => setChoice((now) => ({ ...now, exterior: place, wear: range })),
    choose: (part: Partial<Omit<Choice, 'wear'>>) => {
      const isExterior = part.exterior !== undefined;
      const next = { tab, category, exterior: place, wear: isExterior ? anyWear : wear, ...part };
      setChoice(next);
      if (isExterior) return noteTap(asked);
      ask({ Rarity: rarityOf(listData[next.tab]?.name), Quality: next.category, Exterior: next.exterior });
    },
    group,
    Rarity,
    /** The prices for the choice; `undefined` while they load. */
    page,
    prices,
    price,
    failure: query.failure,
    refresh: () => void query.refresh(),
  };
}
