import type { Id } from '@/core/helpers/sameId';
import { accSub, toMoney, type Amount } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import type { OpenPage } from '@/core/navigation/page';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { getBoxBond, getBoxMaster, withdrawBoxBond, type BondTransferResult } from '../api';

/** The deposit that owners have to pay, in yuan. */
export const DEPOSIT = 2000;

export const missingOf = (deposit: Amount): number => Math.max(0, Number(accSub(DEPOSIT, deposit)));

type OwnersDeposit = typeof CashDeskType.caseOwnerDeposit | typeof CashDeskType.caseOwnerTopUp;

/** Loads the missing part of the deposit, since an earlier payment may have arrived meanwhile. */
async function getMissing(type: OwnersDeposit): Promise<number> {
  // Applicants pay the whole deposit at once. The server may only return the remaining deposit to owners.
  if (type === CashDeskType.caseOwnerDeposit) return (await callApi(getBoxMaster))?.PayStatus === 1 ? 0 : DEPOSIT;
  return missingOf((await callApi(getBoxBond)).BondRemaining);
}

/** Opens the cash desk for the missing part of the deposit. */
export async function payDeposit(page: OpenPage, type: OwnersDeposit): Promise<void> {
  const missing = await getMissing(type);
  if (missing > 0) await getGotoCashDesk(page, { type, money: toMoney(missing) });
  else reload();
}

/** The stored value with the user's step of the application. */
export const stepKey = (userId: Id | undefined) => `BoxApplyStep${userId ?? ''}` as const;

/** Why the deposit can't be withdrawn, by `ErrorType`. */
const refusals: Record<number, TextKey> = {
  1: 'your_deposit_is_less_than_Withdrawal_notallowed',
  2: 'Resolve_before_withdrawal',
};

const refusalOf = ({ ErrorType }: Partial<BondTransferResult>): TextKey => refusals[Number(ErrorType)] ?? 'refused';

/** Transfers the deposit to the wallet. Resolves to the reason if the server refuses. */
export async function withdrawDeposit(): Promise<TextKey | undefined> {
  // After a lost response, the pages with the deposit reload, and show the result.
  const result = await callApi(withdrawBoxBond, {}, { ifUnanswered: () => undefined });
  if (result.Flag !== true) return refusalOf(result);
  stored.set(stepKey(session.owner), 1);
  return undefined;
}
