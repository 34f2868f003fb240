import { CS2 } from '@/core/account/selectedGame';
import { t } from '@/core/i18n/texts';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { callApi } from '@/core/net/callApi';
import { editResponse } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { getFurnace } from '@/trade/furnace/api';
import { FurnaceStateText, type FurnaceDetailInfo } from '@/trade/furnace/records';
import { topUpOf } from '@/trade/furnace/rules';
import { CashDeskType, type Payable } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';

/*
 * Payments for the deposit of an existing furnace. The furnace is loaded first: the button may still be visible after a payment that was
 * confirmed late, and nothing must be paid twice.
 */

async function needFurnace(furnaceId: string): Promise<FurnaceDetailInfo> {
  const key = { furnaceId, GameId: CS2 };
  const furnace = await callApi(getFurnace, key);
  editResponse(getFurnace, key, () => furnace);
  return furnace;
}

/** Opens the cash desk. Returns whether there was something to pay. */
function pay(
  page: OpenPage,
  payment: Payable<typeof CashDeskType.furnaceDeposit | typeof CashDeskType.furnaceTopUp>,
): boolean {
  if (compareMoney(payment.money, 0) <= 0) {
    ToastUtil.showText(t('furnace_nothing_to_pay'));
    return false;
  }
  void getGotoCashDesk(page, payment);
  return true;
}

/** Pays the deposit of a furnace that was opened without one. */
export async function payDeposit(page: OpenPage, FurnaceID: string): Promise<boolean> {
  const { FurnaceState: state, SimulaResultMaxPrice } = await needFurnace(FurnaceID);
  const money = toMoney(state === FurnaceStateText.unpaid ? SimulaResultMaxPrice : 0);
  return pay(page, { type: CashDeskType.furnaceDeposit, orderIds: [FurnaceID], money });
}

/** Pays the difference when the result is worth more than the deposit. */
export async function payTopUp(page: OpenPage, FurnaceID: string): Promise<boolean> {
  const furnace = await needFurnace(FurnaceID);
  const money = toMoney(topUpOf(furnace) ?? 0);
  return pay(page, {
    type: CashDeskType.furnaceTopUp,
    orderIds: [FurnaceID],
    money,
    body: furnace.DepositeExtend ?? {},
  });
}
