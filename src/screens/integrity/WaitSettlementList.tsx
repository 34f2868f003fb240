import { View } from 'react-native';
import ArrowRightLeft from 'lucide-react-native/icons/arrow-right-left';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import { Figure, Figures, FundsCard } from '@/components/layout/FundsCard';
import { PagedList } from '@/components/lists/PagedList';
import { FailedPart } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { getIntegrityInfo } from '@/core/api/integrity';
import { getBalance } from '@/core/api/payments';
import { compareMoney, toMoney } from '@/core/helpers/money';
import { formatSmartDateTime } from '@/core/helpers/time';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { integrityTargetOf, openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { withLoading } from '@/trade/links/withLoading';
import { getIntegrityRates, getSettlements, type IntegrityRates, type SettlementRow } from './api';
import { percentOf } from './percent';

/** The rates for users who aren't in the programme. */
const noRates: IntegrityRates = { AviliableRate: 0, TransferRate: 0, CashRate: 0, IsSign: false };

const renderRow = (row: SettlementRow) => <Settlement row={row} />;

/** Money from sales that aren't settled yet: how much of it can be used, and when the rest is due. */
export default function WaitSettlementList() {
  const page = usePage();
  const t = useTexts();
  const balance = useApiQuery(getBalance, undefined);
  const { data: rates, failure } = useApiQuery(getIntegrityRates, undefined, { quiet: true, empty: noRates });
  const list = usePagedList(getSettlements, {}, { idOf: noId, rowsOf: ({ PageResult }) => PageResult });
  const funds = balance.data;
  const usable = funds?.AllAvailableWaitSettlementMoney;

  const UseIcon = rates?.IsSign && compareMoney(usable, 0) < 0 ? CirclePlus : ArrowRightLeft;

  /** Opens the transfer, or the recharge if too much was used. Users without a level get to the programme instead. */
  const use = async () => {
    const info = await callApi(getIntegrityInfo);
    if (integrityTargetOf(info) !== 'level') return openIntegrityInfoStausPage(page, info);
    // The balance may have changed since, such as by a recharge on another phone.
    const now = (await callApi(getBalance))?.AllAvailableWaitSettlementMoney ?? 0;
    if (compareMoney(now, 0) >= 0) return page.navigate('/RezazodizeveWithDraw');
    return page.push('/Recharge', { type: 0, userCustomMoney: checkDecimalInput(now, 2) });
  };

  return (
    <PagedList
      list={list}
      idOf={noId}
      renderRow={renderRow}
      contentStyle={{ padding: space.m }}
      header={
        <View style={{ gap: space.m, paddingBottom: space.m }}>
          <FundsCard queries={[balance]}>
            <Figures>
              <Figure title={t('settlement_total')} amount={funds?.WaitSettlementMoney} />
              <Figure
                title={t('settlement_usable')}
                amount={usable}
                icon={<UseIcon size={13} color={CommonWhite} />}
                onPress={() => void withLoading(use)}
              />
              <Figure
                title={t('settlement_used')}
                amount={funds?.AllUsedWaitSettlementMoney}
                onPress={() =>
                  funds &&
                  page.navigate('/FundsAlreadyUsed', {
                    usedMoney: checkDecimalInput(funds.AllUsedWaitSettlementMoney, 2),
                  })
                }
              />
            </Figures>
          </FundsCard>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.l }}>
            {(
              [
                ['consumption_ratio', rates?.AviliableRate],
                ['transfer_ratio', rates?.TransferRate],
                ['withdrawal_ratio', rates?.CashRate],
              ] as const
            ).map(([title, rate]) => (
              <AppText key={title} size="small" tone="sub" style={{ lineHeight: 20 }}>
                {t(title)} {rates ? percentOf(rate) : '--'}
              </AppText>
            ))}
            {failure && <FailedPart />}
          </View>
        </View>
      }
    />
  );
}

function Settlement({ row: { BelongToDate, Amount } }: { row: SettlementRow }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ paddingBottom: space.s }}>
      <View
        style={{ padding: space.l, gap: space.s, borderRadius: corner.m, backgroundColor: colours.ItemBackGroundColor }}
      >
        <AppText size={13} tone="sub" style={tabularNums}>
          {t('settlement_date')}
          {formatSmartDateTime(BelongToDate)}
        </AppText>
        <AppText size={13} tone="sub" style={tabularNums}>
          {t('settlement_amount')}
          <AppText bold>{toMoney(Amount)}</AppText>
        </AppText>
      </View>
    </View>
  );
}
