import { useState } from 'react';
import { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { MonthFilter } from '@/components/forms/MonthFilter';
import { Figure, Figures, FundsCard } from '@/components/layout/FundsCard';
import { PagedList } from '@/components/lists/PagedList';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getBalance } from '@/core/api/payments';
import { toMoney } from '@/core/helpers/money';
import { formatDate, monthRange } from '@/core/helpers/time';
import { thisMonth } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useQuickAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { needCertificate } from '@/trade/actions/checks';
import { AllTypeDialog } from './AllTypeDialog';
import { getFlows, getFlowTotals, type MoneyFlowRecord } from './api';
import { pageOfFlow } from './flows';

export interface MyWalletParams {
  /** Set after a recharge, to show the records of the current month. */
  refresh?: boolean;
}

/** Records without an order have no number, and several of them can look alike. */
const idOf = ({ SerialNum, CreateTime, ChangeMoney, SubType }: MoneyFlowRecord) =>
  SerialNum && `${CreateTime} ${ChangeMoney} ${SubType} ${SerialNum}`;
const renderFlow = (flow: MoneyFlowRecord) => <FlowRow flow={flow} />;

/** The balance, and the wallet's records of a month. */
export default function MyWallet() {
  const page = usePage();
  const params = useParams('/MyWallet');
  const colours = useColours();
  const t = useTexts();
  const [{ month, of }, setMonth] = useState(() => ({ month: thisMonth(), of: params }));
  // A recharge opens this page again with new parameters. Its record is in the current month.
  if (of !== params) setMonth({ month: thisMonth(), of: params });
  const [types, setTypes] = useState<number[]>([0]);
  const [isChoosing, setChoosing] = useState(false);

  const [StartTime, EndTime] = monthRange(month);
  const filter = { Type: types, StartTime, EndTime };
  const balance = useApiQuery(getBalance, undefined);
  const totals = useApiQuery(getFlowTotals, filter);
  const flows = usePagedList(getFlows, filter, { idOf, scope: month });

  const withdraw = useQuickAction(async () => {
    await needCertificate(page, 1);
    page.push('/Withdraw', { type: 0 });
  });
  const recharge = useQuickAction(async () => {
    await needCertificate(page, 0);
    page.push('/Recharge', { type: 0 });
  });
  const { data: funds } = balance;
  const { data: sums } = totals;

  return (
    <>
      <PagedList
        list={flows}
        idOf={idOf}
        renderRow={renderFlow}
        contentStyle={{ paddingHorizontal: space.m }}
        header={
          <View style={{ paddingTop: space.m, gap: space.m }}>
            <FundsCard queries={[balance]}>
              <Figure isLarge title={t('wallet_balance')} amount={funds?.Money} />
              <Figures>
                <Figure title={t('wallet_available_balance')} amount={funds?.Remaining} />
                <Figure title={t('wallet_freeze_amount')} amount={funds?.Frozen} />
                <Figure
                  title={t('wallet_pending')}
                  amount={funds?.WaitSettlementMoney}
                  onPress={() => page.navigate('/WaitSettlementList')}
                />
              </Figures>
            </FundsCard>
            <View style={{ flexDirection: 'row', gap: space.m }}>
              <Button
                title={t('wallet_withdraw')}
                isMain={false}
                isBusy={withdraw.isBusy}
                onPress={() => void withdraw.run()}
                style={{ flex: 1 }}
              />
              <Button
                title={t('wallet_recharge')}
                isBusy={recharge.isBusy}
                onPress={() => void recharge.run()}
                style={{ flex: 1 }}
              />
            </View>
            <View
              style={{
                paddingHorizontal: space.l,
                paddingVertical: space.m,
                borderTopLeftRadius: corner.l,
                borderTopRightRadius: corner.l,
                backgroundColor: colours.ItemBackGroundColor,
              }}
            >
              <AppText size="large" bold accessibilityRole="header">
                {t('wallet_detail')}
              </AppText>
              <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
                <MonthFilter month={month} onChange={(chosen) => setMonth({ month: chosen, of: params })} />
                <Touchable
                  onPress={() => setChoosing(true)}
                  style={{ minHeight: 40, gap: space.xs, flexDirection: 'row', alignItems: 'center' }}
                >
                  <AppText tone={types.includes(0) ? 'sub' : 'theme'}>{t('wallet_all_trade_type')}</AppText>
                  <ChevronDown size={16} color={colours.SubTitleColor} />
                </Touchable>
              </View>
              {totals.failure ? (
                <FailedPart />
              ) : (
                <AppText size="small" tone="light" style={tabularNums}>
                  {`${t('wallet_zhichu')} ${sums ? toMoney(sums.Expenditure) : '--'}   ${t('wallet_shouru')} ${sums ? toMoney(sums.InCome) : '--'}`}
                </AppText>
              )}
            </View>
          </View>
        }
      />
      {isChoosing && (
        <AllTypeDialog
          chosen={types}
          clickBack={() => setChoosing(false)}
          clickSure={(kinds) => {
            setChoosing(false);
            setTypes(kinds);
          }}
        />
      )}
    </>
  );
}

function FlowRow({ flow }: { flow: MoneyFlowRecord }) {
  const colours = useColours();
  const t = useTexts();
  const { SubType, CreateTime, ChangeMoney, Face } = flow;
  const page = pageOfFlow(flow);
  return (
    <Touchable
      disabled={!page}
      accessibilityRole={page ? 'button' : 'text'}
      label={`${SubType} ${ChangeMoney}`}
      hitSlop={0}
      onPress={() => page && frontPage().push(...(page as [never, never]))}
      style={{
        minHeight: 64,
        paddingHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderTopWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText numberOfLines={1}>{SubType}</AppText>
        <AppText size="small" tone="light" style={tabularNums}>
          {formatDate(CreateTime, t('flow_time_format'))}
        </AppText>
      </View>
      <View style={{ alignItems: 'flex-end', gap: space.xs }}>
        <AppText size="large" bold tone={String(ChangeMoney).startsWith('-') ? 'main' : 'price'} style={tabularNums}>
          {ChangeMoney}
        </AppText>
        {Face > 0 && (
          <AppText size="small" tone="light">
            {t('wallet_sheng_x_yuan', { price: Face })}
          </AppText>
        )}
      </View>
    </Touchable>
  );
}
