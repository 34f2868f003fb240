import { useState } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { MonthFilter } from '@/components/forms/MonthFilter';
import { Figure, FundsCard } from '@/components/layout/FundsCard';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { toMoney } from '@/core/helpers/money';
import { monthRange } from '@/core/helpers/time';
import { thisMonth } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { getUsedFunds, type UsedFundsRow } from './api';

export interface FundsAlreadyUsedParams {
  /** The total in yuan. */
  usedMoney: string;
}

const idOf = ({ UseTime, OrderNum, UseMoney, UseType }: UsedFundsRow) =>
  OrderNum && `${UseTime} ${OrderNum} ${UseMoney} ${UseType}`;
const renderRow = (row: UsedFundsRow) => <Use row={row} />;

/** What unsettled money was used for, by month. */
export default function FundsAlreadyUsed() {
  const { usedMoney } = useParams('/FundsAlreadyUsed');
  const t = useTexts();
  const [month, setMonth] = useState(thisMonth);
  const [startime, endTime] = monthRange(month);
  const list = usePagedList(
    getUsedFunds,
    { startime, endTime },
    { idOf, scope: month, paging: (pageIndex, pageSize) => ({ pageIndex, pageSize }) },
  );
  return (
    <View style={{ flex: 1 }}>
      <View style={{ padding: space.m, paddingBottom: space.xs, gap: space.s }}>
        <FundsCard>
          <Figure isLarge title={t('mine_benefits_used_2')} amount={usedMoney} />
        </FundsCard>
        <MonthFilter month={month} onChange={setMonth} />
      </View>
      <PagedList list={list} idOf={idOf} renderRow={renderRow} />
    </View>
  );
}

function Use({ row: { UseType, OrderNum, UseMoney, UseTime } }: { row: UsedFundsRow }) {
  const colours = useColours();
  const t = useTexts();
  const copy = () => copyAndTell(OrderNum, t('order_number_copy_success'));
  return (
    <View
      style={{
        minHeight: 68,
        paddingHorizontal: space.l,
        paddingVertical: space.s,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View style={{ flex: 1, gap: space.xs }}>
        <AppText>{UseType}</AppText>
        {!!OrderNum && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.s }}>
            <AppText size="small" tone="light" numberOfLines={1} style={{ flexShrink: 1 }}>
              {OrderNum}
            </AppText>
            <Touchable label={`${t('copy')} ${OrderNum}`} hitSlop={12} onPress={() => void copy()}>
              <AppText size="small" tone="theme">
                {t('copy')}
              </AppText>
            </Touchable>
          </View>
        )}
      </View>
      <View style={{ alignItems: 'flex-end', gap: space.xs }}>
        <AppText size="large" bold style={tabularNums}>
          {toMoney(UseMoney)}
        </AppText>
        <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
          {UseTime}
        </AppText>
      </View>
    </View>
  );
}
