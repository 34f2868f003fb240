import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { getBalance, PayType } from '@/core/api/payments';
import type { SteamAccount } from '@/core/api/steam';
import { useApiQuery } from '@/core/net/queries';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { compareMoney, sum, toMoney } from '@/core/helpers/money';
import { getCurrentGame } from '@/core/account/selectedGame';
import { stored } from '@/core/store';
import { bestPeriod, inInstalments, lessVoucher, periodsFor, type HBFQPeriod } from '../amounts';
import {
  consultPaymentApp,
  getInstalmentConfig,
  getInstalmentFees,
  getPayWays,
  getRentalVouchers,
  getVouchers,
  type PayConsult,
} from '../api';
import { businessOf, isRentInInstalments, requestOf } from '../payment/businesses';
import type { Payment } from '../payment/Payment';
import type { PayOperation, PayRequest } from '../payment/requests';
import { offeredWays, usualWay } from './ways';

/** Money is never shown or spent by an older answer. */
const fresh = { fresh: true, quiet: true } as const;

const operationsOf = ({ PayChannelId = '', PreConsultId = '', ChannelInfo }: PayConsult): PayOperation[] =>
  (ChannelInfo ?? []).flatMap(({ ChannelOperationInfo = '', PayOperationInfo }, channel) =>
    (PayOperationInfo ?? []).map((operation, place) => ({
      ...operation,
      ID: channel * 1000 + place,
      ChannelOperationInfo,
      PayChannelId,
      PreConsultId,
    })),
  );

/** What the payment app offers besides, such as a discount with some cards. */
function useOperations(money: string, when: boolean): PayOperation[] {
  const [DeviceId, setDeviceId] = useState('');
  useEffect(() => void generateUserEqumentOriginId().then(setDeviceId), []);
  const sent = {
    PayType: 1,
    PayScene: 4,
    Amount: money,
    DeviceType: Platform.OS === 'ios' ? '1' : '2',
    DeviceId,
  } as const;
  const { data } = useApiQuery(consultPaymentApp, sent, { ...fresh, when: when && !!DeviceId });
  return data ? operationsOf(data) : [];
}

/** Everything that the payment sheet shows, and what follows from the choices made on it. */
export function useCashDesk(payment: Payment) {
  // The payment moves on while its sheet still stands behind the payment app: the sheet keeps showing what was tapped.
  const [{ params, orderIds, given, recevieSteam, couponId }] = useState(() => ({
    params: payment.params,
    orderIds: payment.orderIds,
    given: payment.money,
    ...payment.chosen,
  }));
  const { type, cashSelfParams, goodsNums } = params;
  const business = businessOf(type);
  const request: PayRequest = requestOf(params, orderIds);
  const isNew = orderIds.length === 0;
  const { Bond, TransferFee } = (cashSelfParams?.PayInfo ?? {}) as { Bond?: number; TransferFee?: number };
  const money = type === 7 && cashSelfParams ? toMoney(sum(Bond, TransferFee)) : given;

  // who receives it, and the balance
  const [receiver, setReceiver] = useState(() =>
    [recevieSteam, stored.get('RECEIVEGOODSSTEAMINFO')].find((account) => account?.SteamId),
  );
  const isForAccount = type === 1 && (!params.params || params.params.from === '批量购买');
  const balance = useApiQuery(
    getBalance,
    isForAccount ? { gameId: String(getCurrentGame()?.SteamGameID ?? 730), steamId: receiver?.SteamId } : {},
    { ...fresh, when: !business.isRecharge },
  );
  const pending = Math.max(0, balance.data?.AvailableWaitSettlementMoney ?? 0);
  const total = sum(balance.data?.Remaining, pending);

  // vouchers
  const trade = isNew ? business.vouchers?.(params) : undefined;
  const [material] = (cashSelfParams?.Goods ?? []) as { GoodsNum?: string }[];
  const GoodsNum = String((type === 202 ? material?.GoodsNum : goodsNums?.[0]) ?? '');
  const goodsVouchers = useApiQuery(
    getVouchers,
    { GoodsNum, money, tradeType: Number(trade) },
    { ...fresh, when: typeof trade === 'number' && (type === 202 || !!GoodsNum) },
  );
  const rentalVouchers = useApiQuery(getRentalVouchers, { money }, { ...fresh, when: trade === 'rental' });
  const vouchers = (trade === 'rental' ? rentalVouchers : goodsVouchers).data ?? [];
  const [voucherId, setVoucherId] = useState(couponId);
  const areVouchersLoading = goodsVouchers.isLoading || rentalVouchers.isLoading;
  // A voucher that was chosen before the recharge: without it the amount isn't known yet.
  const awaitsVoucher = !!couponId && areVouchersLoading;

  // ways to pay, and instalments
  const onlyInstalments = isRentInInstalments(params);
  const hasInstalments = (isNew || type !== 1) && business.instalments?.(params) === true;
  const ways = useApiQuery(getPayWays, params.authInfo ? { IsCardApply: true } : {}, fresh);
  const config = useApiQuery(getInstalmentConfig, undefined, { ...fresh, when: hasInstalments });
  const fees = useApiQuery(getInstalmentFees, type === 2 ? { tradeType: 5 } : {}, { ...fresh, when: hasInstalments });
  const periods =
    config.data && fees.data ? periodsFor(money, config.data.HBFQPayConfigs, fees.data, onlyInstalments) : [];
  const offered = offeredWays(ways.data ?? [], {
    isRecharge: business.isRecharge,
    onlyInstalments,
    hasBalance: !balance.failure,
    hasPeriods: periods.length > 0,
  });
  const [picked, setPicked] = useState<PayType>();
  // What is preselected depends on the balance, so it waits for it.
  const isChoosing = ways.isLoading || balance.isLoading || awaitsVoucher;
  const usual = isChoosing
    ? undefined
    : usualWay(
        offered,
        total,
        lessVoucher(
          money,
          vouchers.find(({ ID }) => ID === couponId),
        ),
      );
  const way = picked !== undefined && offered.includes(picked) ? picked : usual;
  const [periodNumber, setPeriodNumber] = useState<number>();
  const period = periods.find(({ FQNum }) => FQNum === periodNumber) ?? periods[0];

  const operations = useOperations(money, type !== 0 && request.carries?.includes('PayOperation') === true);
  const [operationId, setOperationId] = useState<number>();

  // what it comes to
  const takesVouchers = !(way === PayType.balance && pending > 0);
  const voucher = takesVouchers ? vouchers.find(({ ID }) => ID === voucherId) : undefined;
  const price = lessVoucher(money, voucher);
  const due = way === PayType.instalments && period ? inInstalments(price, period).due : price;
  const isShort = !balance.isLoading && !awaitsVoucher && compareMoney(total, price) < 0;
  const canPay = way !== undefined && !awaitsVoucher && !(way === PayType.balance && balance.isLoading);
  const failed = [balance, goodsVouchers, rentalVouchers, config, fees].filter(({ failure }) => failure);

  const select = (chosen: PayType) => {
    // Money that isn't settled yet and vouchers don't go together.
    if (chosen === PayType.balance && pending > 0) setVoucherId(undefined);
    // What was recharged a moment ago may be there by now.
    if (chosen === PayType.balance && isShort) void balance.refresh();
    setPicked(chosen);
  };

  return {
    type,
    business,
    params,
    receiver,
    /** Another account has another balance, which doesn't choose the way anew. */
    setReceiver: (account: SteamAccount) => {
      setPicked(way);
      setReceiver(account);
    },
    /** Whether the item ends in an account of the buyer's. */
    hasReceiver: isNew && ((type === 1 && !params.receiverId) || [3, 14, 15, 17, 301].includes(type)),
    balance: { total, pending, isLoading: balance.isLoading, isShort },
    vouchers: isNew && way !== undefined && takesVouchers ? vouchers : [],
    isLookingForVouchers: areVouchersLoading || (vouchers.length > 0 && way === undefined && isChoosing),
    voucher,
    setVoucher: (chosen: { ID: string } | undefined) => setVoucherId(chosen?.ID),
    ways,
    offered,
    /** More ways may still come. */
    areTermsLoading: config.isLoading || fees.isLoading,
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
    /** An offer of the payment app is for those who pay there. */
    setOperation: (id: number) => {
      setOperationId(id === operationId && way === PayType.alipay ? undefined : id);
      setPicked(PayType.alipay);
    },
    price,
    due,
    /** What couldn't be loaded is left out; the user may ask for it again. */
    hasFailed: failed.length > 0,
    loadAgain: () => failed.forEach(({ refresh }) => void refresh()),
    goesToRecharge: way === PayType.balance && isShort,
    canPay,
    pay: () => {
      if (!canPay) return;
      const choice = {
        way,
        due,
        price,
        voucher,
        period,
        operation: operations.find(({ ID }) => ID === operationId),
        receiver,
      };
      if (way === PayType.balance && isShort) payment.goToRecharge(choice);
      else void payment.pay(choice);
    },
  };
}

export type CashDeskSheet = ReturnType<typeof useCashDesk>;
