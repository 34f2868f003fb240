import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { useApiQuery } from '@/core/net/queries';
import { getInstalmentConfig, getVouchers } from '@/trade/payment/api';
import type { CashDeskParams } from '@/trade/payment/payable';
import { periodsFor } from '../amounts';
import { consultPaymentApp, getInstalmentFees, getRentalVouchers, type PayConsult } from '../api';
import { businessOf, isRentInInstalments } from '../payment/businesses';
import type { PayOperation } from '../payment/business';

/** Amounts never come from the cache. */
export const fresh = { fresh: true, quiet: true } as const;

/** The vouchers for the order. */
export function useVouchers(params: CashDeskParams, isNew: boolean, money: string) {
  const trade = isNew ? businessOf(params).vouchers?.(params) : undefined;
  const GoodsNum = params.goodsNums?.[0] ?? '';
  const goods = useApiQuery(
    getVouchers,
    { GoodsNum, money, tradeType: Number(trade) },
    { ...fresh, when: typeof trade === 'number' && !!GoodsNum, empty: [] },
  );
  const rental = useApiQuery(getRentalVouchers, { money }, { ...fresh, when: trade === 'rental', empty: [] });
  return {
    vouchers: (trade === 'rental' ? rental : goods).data ?? [],
    areVouchersLoading: goods.isLoading || rental.isLoading,
    voucherQueries: [goods, rental],
  };
}

/** The numbers of instalments that are available for the amount. */
export function useInstalments(params: CashDeskParams, isNew: boolean, money: string) {
  const onlyInstalments = isRentInInstalments(params);
  const hasInstalments = businessOf(params).instalments?.(params, isNew) === true;
  const config = useApiQuery(getInstalmentConfig, undefined, { ...fresh, when: hasInstalments });
  const fees = useApiQuery(getInstalmentFees, onlyInstalments ? { tradeType: 5 } : {}, {
    ...fresh,
    when: hasInstalments,
    empty: [],
  });
  return {
    onlyInstalments,
    hasInstalments,
    periods: config.data && fees.data ? periodsFor(money, config.data.HBFQPayConfigs, fees.data, onlyInstalments) : [],
    areTermsLoading: config.isLoading || fees.isLoading,
    termQueries: [config, fees],
  };
}

const operationsOf = ({ PayChannelId, PreConsultId, ChannelInfo }: PayConsult): PayOperation[] =>
  (ChannelInfo ?? []).flatMap(({ ChannelOperationInfo, PayOperationInfo }) =>
    (PayOperationInfo ?? []).map((operation) => ({
      ...operation,
      ID: [ChannelOperationInfo, operation.PayOperationInfo, operation.OperationDesc].join(' '),
      ChannelOperationInfo,
      PayChannelId,
      PreConsultId,
    })),
  );

/** The payment app's own offers, such as a discount with some cards. */
export function useOperations(money: string, when: boolean): { operations: PayOperation[]; areLoading: boolean } {
  const [DeviceId, setDeviceId] = useState('');
  useEffect(() => void generateUserEqumentOriginId().then(setDeviceId), []);
  const sent = {
    PayType: 1,
    PayScene: 4,
    Amount: money,
    DeviceType: Platform.OS === 'ios' ? '1' : '2',
    DeviceId,
  } as const;
  const { data, isLoading } = useApiQuery(consultPaymentApp, sent, { ...fresh, when: when && !!DeviceId });
  return { operations: data ? operationsOf(data) : [], areLoading: when && (!DeviceId || isLoading) };
}
