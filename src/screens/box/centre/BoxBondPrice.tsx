import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { money, toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { noId } from '@/core/net/pagedQuery';
import { useAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { stop } from '@/trade/actions/checks';
import { getBoxBond, getBoxBondRecords, type BoxBondRecord } from '../api';
import { orange, ownerGround } from '../colours';
import { ArtPage } from '../widgets/ArtPage';
import { missingOf, payDeposit, withdrawDeposit } from './deposit';

const renderRow = (record: BoxBondRecord) => <BondRow record={record} />;

/** The owner's deposit, with its history. */
export default function BoxBondPrice() {
  const page = usePage();
  const t = useTexts();
  const { insets } = useScreen();
  const bond = useApiQuery(getBoxBond, undefined, { fresh: true });
  const records = usePagedList(getBoxBondRecords, {}, { idOf: noId });
  const remaining = bond.data && (bond.data.BondRemaining ?? 0);
  const isShort = missingOf(remaining) > 0;

  const pay = useAction(() => payDeposit(page, CashDeskType.caseOwnerTopUp));
  const withdraw = useAction(async () => {
    const ask = (message: TextKey, sure: TextKey) =>
      page.ask({ message: t(message), cancel: t('retrieve_cancel'), sure: t(sure), maskClosable: false });
    if (!(await ask('Insufficient_deposit_to_sell_case', 'trade_up_continue'))) return;
    const reason = await withdrawDeposit();
    if (reason === 'refused') stop(reason);
    if (reason === 'your_deposit_is_less_than_Withdrawal_notallowed') {
      if (await ask(reason, 'box_order_pay')) await payDeposit(page, CashDeskType.caseOwnerTopUp);
    } else if (reason) await page.tell({ message: t(reason), maskClosable: false });
  });

  return (
    <ArtPage title={t('box_master_center_deposit_mgmt')}>
      <PagedList
        list={records}
        idOf={noId}
        renderRow={renderRow}
        contentStyle={{ paddingBottom: insets.bottom }}
        header={
          <>
            <View style={[styles.card, ownerGround]}>
              <View style={{ flex: 1, gap: 6 }}>
                <AppText size="small" colour="rgba(255, 255, 255, 0.75)">
                  {t('your_deposit')}
                </AppText>
                <AppText size={28} bold colour={CommonWhite} numberOfLines={1} style={tabularNums}>
                  {money(remaining)}
                </AppText>
              </View>
              {bond.failure ? (
                <Button title={t('try_again')} isMain={false} height={40} onPress={() => void bond.refresh()} />
              ) : (
                remaining !== undefined && (
                  <PayButton
                    purpose={{ type: CashDeskType.caseOwnerTopUp }}
                    title={t(isShort ? 'text_pay_btn' : 'withdraw_to_balance')}
                    height={40}
                    isBusy={pay.isBusy || withdraw.isBusy}
                    gradientString="linear-gradient(to right, #FF9A3D, #F67027)"
                    onPress={() => void (isShort ? pay : withdraw).run()}
                  />
                )
              )}
            </View>
            <AppText size="large" bold accessibilityRole="header" style={styles.heading}>
              {t('deposit_history')}
            </AppText>
          </>
        }
      />
    </ArtPage>
  );
}

function BondRow({ record: { Type, MoneyType, Amount, CreateTime } }: { record: BoxBondRecord }) {
  const t = useTexts();
  const colours = useColours();
  const isPaidIn = MoneyType === 1;
  return (
    <View style={[styles.row, { borderColor: colours.separatorColor }]}>
      <View style={styles.line}>
        <AppText numberOfLines={1} style={{ flex: 1 }}>
          {Type}
        </AppText>
        <AppText size="large" bold colour={isPaidIn ? colours.MainTitleColor : orange} style={tabularNums}>
          {`${isPaidIn ? '+' : '-'}${toMoney(Amount)}`}
        </AppText>
      </View>
      <View style={styles.line}>
        <AppText size="small" tone="light" style={[tabularNums, { flex: 1 }]}>
          {CreateTime}
        </AppText>
        <AppText size="small" tone="light">
          {t(isPaidIn ? 'box_order_pay' : 'deducted')}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 96,
    margin: space.l,
    padding: space.l,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.l,
  },
  heading: { marginHorizontal: space.l, marginBottom: space.s },
  row: { marginHorizontal: space.l, paddingVertical: space.m, gap: 6, borderBottomWidth: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
});
