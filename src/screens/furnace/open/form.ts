import { CS2 } from '@/core/account/selectedGame';
import type { SteamAccount } from '@/core/api/steam';
import { accDiv, accSub, toMoney } from '@/core/helpers/money';
import type { FurnaceTerms } from '@/trade/furnace/payments';

/** The value that the outcome must have so that only the owner can lose money. */
export const leastOutcome = (allMaterials: number | string, openRate: string): string =>
  toMoney(accDiv(allMaterials, accDiv(accSub(100, openRate || 0), 100)));

export interface FurnaceForm {
  title: string;
  openRate: string;
  publishState: string;
  isFreeAfterLoss: boolean;
}

export const termsOf = (FormulaID: string, form: FurnaceForm, receiver: SteamAccount | undefined): FurnaceTerms => ({
  FormulaID,
  ...(receiver?.SteamId && { ReceiveSteamID: receiver.SteamId }),
  GameId: CS2,
  Title: form.title,
  FurnaceOpenRate: form.openRate || '0',
  PublishState: form.publishState,
  IsYunReplace: false,
  IsFreeOpenFee: form.isFreeAfterLoss,
});
