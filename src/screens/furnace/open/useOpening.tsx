import { useEffect, useEffectEvent, useRef } from 'react';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { type OpenPage, usePage } from '@/core/navigation/page';
import { TipDialog } from '@/trade/formulas/TipDialog';
import type { FurnaceDepositPayInfo, FurnaceTerms } from '@/trade/furnace/payments';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { usePaymentEnd } from '@/trade/payment/usePaymentEnd';
import {
  createFurnace,
  findOwedTopUp,
  findOwnFurnaces,
  getFurnaceFormula,
  type FurnaceFormula,
  type OwedTopUp,
} from './api';

/** Messages that the user can turn off. `silencedBy` is the stored value for that. */
const notices = {
  wear: { text: 'show_has_waer_tip', silencedBy: 'HasWearCheckTip' },
  failed: { text: 'pay_fail_furnace', silencedBy: 'FurnaceDepositPayFailTip' },
  paid: { text: 'pay_success_furnace', silencedBy: 'FurnaceDepositPaySuccessTip' },
} as const satisfies Record<string, { text: TextKey; silencedBy: string }>;

const tellOfTopUp = (page: OpenPage, { FurnaceID, FurnaceNum, Title }: OwedTopUp) =>
  page.push('/DepositeExtendPayTipView', { FurnaceID, FurnaceNum, FurnaceTitle: Title, isBottomClick: false });

/** The ids of the user's newest furnaces that haven't been traded up. */
async function findNewest(GameId: string): Promise<string[]> {
  const query = { GameId, HL_FurnaceState: '100', FurnaceMasterName: '', PageIndex: 1, PageSize: 20 };
  const own = await callApi(findOwnFurnaces, query, { quiet: true });
  return own?.PageResult?.map(({ FurnaceID }) => FurnaceID) ?? [];
}

/** Opens a furnace. Pays the deposit at once, unless the server has to calculate it first. */
export function useOpening(formula: FurnaceFormula | undefined, terms: () => FurnaceTerms) {
  const t = useTexts();
  const page = usePage();
  const tell = async (notice: keyof typeof notices) => {
    const { text, silencedBy } = notices[notice];
    if (stored.get(silencedBy) === 'true') return true;
    return page.ask((answer) => (
      <TipDialog
        message={t(text)}
        onClose={notice === 'wear' ? () => answer(false) : undefined}
        onSure={(isSilenced) => {
          if (isSilenced) stored.set(silencedBy, 'true');
          answer(true);
        }}
      />
    ));
  };

  const isReady = !!formula;
  const checkTopUp = useEffectEvent(async () => {
    const owed = await callApi(findOwedTopUp, undefined, { quiet: true });
    if (owed?.Has) tellOfTopUp(page, owed);
  });
  useEffect(() => {
    if (isReady) void checkTopUp().catch(() => undefined);
  }, [isReady]);

  /** Replaces the form with the user's furnaces. */
  const openOwn = () => page.replace('/FurnaceContainer', { type: 1 });
  const openFurnace = (FurnaceID: string) => page.replace('/FurnaceInfnDetailView', { FurnaceID });
  usePaymentEnd<{ FurnaceID: string }>(({ end, response, isNext }) => {
    if (isNext) return;
    if (end === 'paid') void tell('paid').then(() => openFurnace(response.FurnaceID));
    else if (end === 'unpaid') void tell('failed');
    // The payment is pending, and with the form still open the user might create a second furnace.
    else openOwn();
  });

  /** Loads the deposit again, since it follows the market while the form is open. */
  const askDeposit = async (shown: number) => {
    const { FormulaID, GameId } = terms();
    const { SimulaResultMaxPrice: due } = await callApi(getFurnaceFormula, { FormulaID, GameId });
    if (due !== shown) reload([getFurnaceFormula]);
    return due;
  };
  /** The user's furnaces before the first attempt, to recognise a new one after a lost response. Undefined if they couldn't be loaded. */
  const before = useRef<readonly string[]>(undefined);
  const hasArrived = async () => {
    const known = before.current;
    return !!known && (await findNewest(terms().GameId)).some((id) => !known.includes(id));
  };
  const createWithoutDeposit = async () => {
    if (!before.current) before.current = await withTimeout(findNewest(terms().GameId));
    await callApi(createFurnace, { ...terms(), AllowReplace: true }, { ifUnanswered: openOwn, hasArrived });
    openOwn();
  };
  const create = useAction(async () => {
    const owed = await callApi(findOwedTopUp);
    if (owed?.Has) return tellOfTopUp(page, owed);
    if (!formula?.IsNoWear) {
      // Whoever has left meanwhile opens none.
      if ((await tell('wear')) && page.isInFront()) await createWithoutDeposit();
      return undefined;
    }
    const body: FurnaceDepositPayInfo = { FurnaceID: '', ...terms(), PayScene: 4 };
    const { SimulaResultMaxPrice: money } = formula;
    return getGotoCashDesk(page, {
      type: CashDeskType.createFurnace,
      money,
      alias: `furnace ${body.FormulaID}`,
      body,
      askDue: () => askDeposit(money),
    });
  });

  return {
    create: () => void create.run(),
    isBusy: create.isBusy,
  };
}
