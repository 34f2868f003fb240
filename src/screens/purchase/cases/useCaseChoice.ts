import { useState } from 'react';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { exteriors } from '@/trade/propertyFilter/exteriors';
import { getBoxPurchasePage, type BoxPurchasePage } from '../api';
import type { WeaponCasePurchaseParams } from './params';
import { rarityOf } from './rules';

interface Choice {
  /** The place of its tab; -1 for none. */
  tab: number;
  category: number;
  exterior: number;
  /** As it was at the last change of tab or category: a choice of the exterior alone loads nothing. */
  queried: number;
}

/** The price range of an exterior, in yuan: 0 for none, and nothing until it has loaded. */
interface ExteriorPrice {
  WearName: string;
  MinPrice?: number;
  MaxPrice?: number;
}

/** Which of a case's items are meant: their rarity, category and exterior, and what they cost. */
export function useCaseChoice({ caseInfo = {}, listData = [], formulaId, ...params }: WeaponCasePurchaseParams) {
  const t = useTexts();
  const GameId = useGame();
  const [choice, setChoice] = useState<Choice>({
    tab: params.quality ?? 0,
    category: params.category ?? 0,
    exterior: params.exterior ?? 0,
    queried: 0,
  });
  const { tab, category, exterior } = choice;
  // With a trade-up, the server makes the first choice.
  const [isByFormula, setByFormula] = useState(formulaId !== undefined && formulaId !== '');
  const BoxHashName = caseInfo.BoxHashName || caseInfo.HashName || '';
  const group = listData[tab];
  const Rarity = rarityOf(group?.name ?? params.qualityName);
  const query = useApiQuery(
    getBoxPurchasePage,
    {
      GameId,
      BoxHashName,
      ...(isByFormula ? { FormulaId: String(formulaId) } : { Rarity, Quality: category, Exterior: choice.queried }),
    },
    { keep: true },
  );
  const page = query.isChanging ? undefined : query.data;
  // They keep their place while they load.
  const awaited = query.isLoading ? exteriors.map(([name]) => ({ WearName: t(name) })) : [];
  const prices: readonly ExteriorPrice[] = query.data?.PriceList ?? awaited;
  const [taken, take] = useState<BoxPurchasePage>();
  if (page && page !== taken) {
    take(page);
    if (isByFormula) {
      setByFormula(false);
      const named = page.Exterior < (page.PriceList?.length ?? 0) ? page.Exterior : 0;
      setChoice({
        tab: listData.findIndex(({ name }) => rarityOf(name) === page.Rarity),
        category: page.Quality,
        exterior: named,
        queried: named,
      });
    }
  }
  const place = exterior < prices.length ? exterior : 0;
  const price = prices[place];

  return {
    choice: { tab, category, exterior: place },
    choose: (part: Partial<Pick<Choice, 'tab' | 'category' | 'exterior'>>) => {
      setByFormula(false);
      setChoice((now) => ({ ...now, ...part, queried: part.exterior === undefined ? now.exterior : now.queried }));
    },
    group,
    Rarity,
    /** Prices for the choice; none while they load. */
    page,
    prices,
    price,
    failure: query.failure,
    refresh: () => void query.refresh(),
  };
}
