import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { getPurchaseFund } from '@/core/api/payments';
import { toMoney, type Amount } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { getRecharges, refundRecharge, type RechargeRecord } from './api';
import { RechageBackDialog } from './RechageBackDialog';
import { RecordRow } from './RecordRow';

export interface RecordsParams {
  /** 0 for recharges of the balance, 1 for those of the purchase fund. */
  type: number;
}

interface Refund {
  record: RechargeRecord;
  /** How much the fund can refund in total. */
  allMoney: Amount;
}

const idOf = ({ SerialNum }: RechargeRecord) => SerialNum;

/** Whether a recharge can be refunded, or its refund is in progress. Servers may leave out a `State` of 0. */
function refundOf({ State, AllowRefund, CanRefundAmount }: RechargeRecord): 'open' | 'underWay' | undefined {
  if (State === 1) return 'underWay';
  return !State && AllowRefund && CanRefundAmount > 0 ? 'open' : undefined;
}

/** The user's recharges. Those of the purchase fund can be refunded. */
export default function RechargeRecords() {
  const { type } = useParams('/RechargeRecords');
  const page = usePage();
  const t = useTexts();
  const isFund = type !== 0;
  const list = usePagedList(getRecharges, { IsApp: true, Type: isFund ? 4 : 1 }, { idOf });
  const [chosen, show] = useState<Refund>();
  const close = () => show(undefined);
  /** Tells to which account the recharge is refunded. */
  const tellReturned = ({ AccountType = '' }: RechargeRecord) =>
    page.tell({
      title: t('ask_back_success'),
      message: t('back_money_back_accout').replace('###', () => AccountType),
      textAlign: 'left',
    });

  const latest = useRef<string>(undefined);
  const ask = useRowAction(async (id, record: RechargeRecord) => {
    latest.current = id;
    const fund = await ToastUtil.showLoading(callApi(getPurchaseFund));
    // A late response doesn't replace the dialog for another recharge.
    if (latest.current === id) show({ record, allMoney: fund.CashOut });
  });
  const refund = useAction(async (sent: Refund, refundMoney: string) => {
    const { SerialNum: serialNum } = sent.record;
    // Also closes the dialog if it was opened again for the same recharge, which would be refunded twice.
    const end = () => show((now) => (now?.record.SerialNum === serialNum ? undefined : now));
    await callApi(refundRecharge, { serialNum, refundMoney }, { ifUnanswered: end, doneText: t('ask_back_success') });
    end();
    await tellReturned(sent.record);
  });

  const renderRow = (record: RechargeRecord) => (
    <RecordRow
      title={t(isFund ? 'ask_rechage' : 'wallet_top_up')}
      time={record.CreateDate}
      onPress={() => page.push('/RechargeDetails', { item: record })}
    >
      <AppText size="large" bold style={tabularNums}>
        {`+ ${toMoney(record.Amount)}`}
      </AppText>
      {isFund && record.CanRefundAmount > 0 && (
        <AppText size="small" tone="light" align="right">
          {t('back_money_can_back', { money: toMoney(record.CanRefundAmount) })}
        </AppText>
      )}
      {isFund && (
        <RefundLink
          record={record}
          isBusy={ask.isBusy(idOf(record))}
          onPress={() => (refundOf(record) === 'open' ? void ask.run(idOf(record), record) : void tellReturned(record))}
        />
      )}
    </RecordRow>
  );
  return (
    <>
      <PagedList list={list} idOf={idOf} renderRow={renderRow} />
      {chosen && (
        <RechageBackDialog
          allMoney={chosen.allMoney}
          canBackMoney={chosen.record.CanRefundAmount}
          isBusy={refund.isBusy}
          sureClick={(amount) => void refund.run(chosen, amount)}
          onClose={close}
        />
      )}
    </>
  );
}

interface RefundLinkProps {
  record: RechargeRecord;
  isBusy: boolean;
  onPress: () => void;
}

function RefundLink({ record, isBusy, onPress }: RefundLinkProps) {
  const colours = useColours();
  const t = useTexts();
  const refund = refundOf(record);
  const isOpen = refund === 'open';
  if (!refund) return null;
  return (
    <View style={{ minHeight: 28, justifyContent: 'center' }}>
      {/* The button is never disabled: otherwise, a second tap would go to the row and open the details. */}
      <Touchable accessibilityState={{ busy: isBusy }} onPress={onPress}>
        <AppText tone={isOpen ? 'theme' : 'light'} style={isBusy && { opacity: 0 }}>
          {t(isOpen ? 'ask_back_for_def' : 'furnace_replace_returning_material')}
        </AppText>
        {isBusy && <ActivityIndicator size="small" color={colours.ThemeColor} style={StyleSheet.absoluteFill} />}
      </Touchable>
    </View>
  );
}
