import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { noId } from '@/core/net/pagedQuery';
import { usePagedList } from '@/core/net/pagedList';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { getRedeemRecords, type CDKExchangeRecord } from '../api';

function Redeemed({ record }: { record: CDKExchangeRecord }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const isForWithdrawals = record.CDKType === 1;
  return (
    <View style={[styles.ticket, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={[styles.value, { borderColor: colours.separatorColor }]}>
        <AppText size={24} bold colour={colours.PriceColor} numberOfLines={1} style={tabularNums}>
          <AppText size="small" colour={colours.PriceColor}>
            {RMB}
          </AppText>
          {record.Face}
        </AppText>
        <AppText size="small" colour={colours.PriceColor} align="center" numberOfLines={2}>
          {t(isForWithdrawals ? 'cdk_withdraw_coupon' : 'cdk_vouchers')}
        </AppText>
      </View>
      <View style={styles.facts}>
        <AppText bold numberOfLines={1}>
          {record.GiftName}
        </AppText>
        {!!record.CDKNum && <AppText size="small" tone="sub" numberOfLines={1}>{`CDK:${record.CDKNum}`}</AppText>}
        <AppText size="small" tone="light">{`${t('cdk_exchange_time')}${record.CreateTime}`}</AppText>
      </View>
      <Button
        title={t('cdk_see')}
        isMain={false}
        height={28}
        titleStyle={{ color: colours.PriceColor, fontSize: 12 }}
        style={{ borderColor: colours.PriceColor, marginRight: space.m, paddingHorizontal: space.s }}
        onPress={() => page.push('/MyCouponContainer', { index: isForWithdrawals ? 1 : 0 })}
      />
    </View>
  );
}

/** The codes that the user has redeemed. */
export default function CDKExchangeList() {
  const list = usePagedList(getRedeemRecords, {}, { idOf: noId });
  return (
    <PagedList
      list={list}
      idOf={noId}
      contentStyle={{ paddingTop: 10 }}
      renderRow={(record) => <Redeemed record={record} />}
    />
  );
}

const styles = StyleSheet.create({
  ticket: {
    minHeight: 88,
    marginHorizontal: space.m,
    marginBottom: 10,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: corner.m,
  },
  value: {
    width: 88,
    minHeight: 88,
    padding: 6,
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: 1,
    borderStyle: 'dashed',
  },
  facts: { flex: 1, paddingHorizontal: space.m, paddingVertical: space.s, gap: 4 },
});
