import { useState } from 'react';
import { sameId, type Id } from '@/core/helpers/sameId';
import { getBalance, PayType, type WalletTotals } from '@/core/api/payments';
import { useAction } from '@/core/net/actions';
import { useApiQuery, usePoll } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { accSub, compareMoney, sum } from '@/core/helpers/money';
import { useGame } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { CashDeskType } from '@/trade/payment/payable';
import { bestPeriod, type HBFQPeriod } from '../amounts';
import { getPayWays } from '../api';
import { businessOf, requestOf } from '../payment/businesses';
import type { Desk } from '../payment/Desk';
import { hasReceiver, type Choice } from '../payment/business';
import { fresh, useInstalments, useOperations, useVouchers } from './terms';
import { offeredWays, viewSheet } from './viewSheet';

/** The interval and the number of reloads of the balance after a recharge. */
const POLL = 2000;
const POLLS = 6;

/** The balance in yuan, including sales that aren't settled yet. */
const pendingOf = (balance: WalletTotals | undefined) => Math.max(0, balance?.AvailableWaitSettlementMoney ?? 0);
const totalOf = (balance: WalletTotals | undefined) => sum(balance?.Remaining, pendingOf(balance));

/** The state of the payment sheet: its queries, the user's choices and the amounts. */
export function useCashDesk(desk: Desk, pay: (choice: Choice) => unknown) {
  const t = useTexts();
  const { params, orderIds, money } = desk;
  // When the sheet opens again, it starts with the choices of the last tap.
  const [tap] = useState(desk.tap);
  const { receiver: given, couponId } = tap ? { receiver: tap.receiver, couponId: tap.voucher?.ID } : params;
  const business = businessOf(params);
  const request = requestOf(params, orderIds);
  const isNew = orderIds.length === 0;
  const isGift = params.type === CashDeskType.buy && !!params.receiverId;

  const [receiver, setReceiver] = useReceiver(given);
  const gameId = useGame();
  const balanceQuery = business.usesPendingMoney?.(params) ? { gameId, steamId: receiver?.SteamId } : {};
  const balance = useApiQuery(getBalance, balanceQuery, { ...fresh, when: !business.isRecharge });
  const pending = pendingOf(balance.data);
  const total = totalOf(balance.data);

  const { vouchers, areVouchersLoading, voucherQueries } = useVouchers(params, isNew, money);
  const [voucherId, setVoucherId] = useState<Id | undefined>(isNew ? couponId : undefined);
  // The amount isn't known until the voucher that was chosen before a recharge has loaded.
  const awaitsVoucher = !!couponId && (areVouchersLoading || voucherQueries.some(({ failure }) => failure));

  const ways = useApiQuery(getPayWays, params.authInfo ? { IsCardApply: true } : {}, fresh);
  const { onlyInstalments, hasInstalments, periods, areTermsLoading, termQueries } = useInstalments(
    params,
    isNew,
    money,
  );
  const offered = offeredWays(ways.data ?? [], {
    isRecharge: business.isRecharge,
    onlyInstalments,
    hasBalance: !balance.failure,
    hasPeriods: periods.length > 0,
  });
  // Preselects the way of the last tap, or the balance after a recharge for this payment.
  const [picked, setPicked] = useState(tap?.way ?? (params.awaitsMoney ? PayType.balance : undefined));
  const [periodNumber, setPeriodNumber] = useState<number>();
  const isChoosing = ways.isLoading || balance.isLoading || awaitsVoucher;
  const { way, takesVouchers, voucher, period, price, due } = viewSheet({
    money,
    balance: total,
    pending,
    offered,
    vouchers,
    periods,
    isChoosing,
    picked,
    voucherId,
    periodNumber,
  });
  // Keeps the first preselection: a reload could change it just before the user taps.
  if (picked === undefined && way !== undefined) setPicked(way);

  const hasOperations = request.carries?.includes('PayOperation') === true;
  const { operations, areLoading: areOperationsLoading } = useOperations(money, hasOperations);
  const [operationId, setOperationId] = useState<string>();

  const isShort = !!balance.data && !awaitsVoucher && compareMoney(total, price) < 0;
  const [polls, setPolls] = useState(0);
  const awaitsMoney = isShort && !!params.awaitsMoney && polls < POLLS;
  usePoll(
    async () => {
      await balance.refresh();
      setPolls((count) => count + 1);
    },
    POLL,
    awaitsMoney,
  );
  const canPay =
    way !== undefined && !awaitsVoucher && !(way === PayType.balance && (balance.isLoading || awaitsMoney));

  const select = (chosen: PayType) => {
    // Vouchers can't be combined with sales that aren't settled yet.
    if (chosen === PayType.balance && pending > 0) setVoucherId(undefined);
    if (chosen === PayType.balance && isShort) void balance.refresh();
    setPicked(chosen);
  };

  const recharge = useAction(async (choice: Choice) => {
    // The money of an earlier recharge may have arrived since the sheet opened.
    const latest = await withTimeout(callApi(getBalance, balanceQuery, { quiet: true }));
    const held = latest ? totalOf(latest) : total;
    if (compareMoney(held, price) >= 0) await balance.refresh();
    else desk.goToRecharge(choice, accSub(price, held));
  });

  return {
    params,
    receiver,
    setReceiver,
    /** Whether the buyer can choose the receiving account here. */
    hasReceiver: isNew && hasReceiver(request) && !isGift && !business.isReceiverChosen,
    balance: { total, pending, isLoading: balance.isLoading, isShort, awaitsMoney },
    vouchers: isNew && way !== undefined && takesVouchers ? vouchers : [],
    isLookingForVouchers: areVouchersLoading || (vouchers.length > 0 && way === undefined && isChoosing),
    voucher,
    setVoucher: (chosen: { ID: string } | undefined) => setVoucherId(chosen?.ID),
    ways,
    offered,
    /** Whether instalments are still loading, and may be added to the ways. */
    areTermsLoading,
    /** The most that the list may show once everything has loaded; `undefined` afterwards. */
    awaited:
      ways.isLoading || areTermsLoading || areOperationsLoading
        ? { ways: business.isRecharge || onlyInstalments ? 1 : hasInstalments ? 3 : 2, hasOperations }
        : undefined,
    way,
    select,
    onlyInstalments,
    periods,
    best: bestPeriod(periods),
    period,
    setPeriod: ({ FQNum }: HBFQPeriod) => {
      setPeriodNumber(FQNum);
      setPicked(PayType.instalments);
    },
    operations,
    operationId,
    /** Selects an offer, and with it the payment app. */
    setOperation: (id: string) => {
      setOperationId(id === operationId && way === PayType.alipay ? undefined : id);
      setPicked(PayType.alipay);
    },
    price,
    due,
    /** The first failed query. Its part of the sheet is left out, and can be loaded again. */
    failure: [balance, ...voucherQueries, ...termQueries].find(({ failure }) => failure)?.failure,
    goesToRecharge: way === PayType.balance && isShort && !awaitsMoney,
    canPay,
    isBusy: recharge.isBusy,
    pay: () => {
      if (!canPay) return;
      // The price has risen without the user's doing: the voucher was used elsewhere, or unsettled sales have come in, which exclude vouchers.
      if (voucherId !== undefined && !voucher) {
        setVoucherId(undefined);
        return ToastUtil.showText(t('due_changed'));
      }
      const choice = {
        way,
        due,
        price,
        voucher,
        period,
        operation: operations.find(({ ID }) => sameId(ID, operationId)),
        receiver,
      };
      if (way === PayType.balance && isShort) void recharge.run(choice);
      else void pay(choice);
    },
  };
}

export type CashDeskSheet = ReturnType<typeof useCashDesk>;
