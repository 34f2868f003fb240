import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { WearAmount } from '@/components/goods/Wear';
import { Avatar } from '@/components/images/Avatar';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { copyAndTell } from '@/core/helpers/copyAndTell';
import { accSub, money } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { getProductRecord } from './api';

export interface ProductTradeDetailsParams {
  resultId: string;
}

/** How a product was sold, or withdrawn to Steam. */
export default function ProductTradeDetails() {
  const { resultId } = useParams('/ProductTradeDetails');
  const t = useTexts();
  const colours = useColours();
  const { data, failure } = useApiQuery(getProductRecord, { resultId });
  const isSale = data?.TradeType === 1 || data?.TradeType === 2;
  const isWithdrawal = data?.TradeType === 3;
  const title = isSale ? 'os_sale_success' : 'product_recycle_suceess';
  useHeader({ title: t(data ? (isSale ? 'os_order_success' : 'product_recycle_suceess') : 'product_trade_record') });
  if (failure) return <FailedView failure={failure} />;
  if (!data) return <PageLoading />;

  const fact = (name: TextKey, value: ReactNode) => (
    <View style={styles.fact}>
      <AppText size={13} tone="sub">
        {`${t(name)}${t('colon')}`}
      </AppText>
      {typeof value === 'string' ? (
        <AppText size={13} align="right" style={[tabularNums, { flexShrink: 1 }]}>
          {value}
        </AppText>
      ) : (
        value
      )}
    </View>
  );
  const copy = () => copyAndTell(data.OrderNum);
  const [picture, name] = isSale ? [data.SellerImg, data.SellerName] : [data.BuyerSteamImg, data.BuyerSteam];
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <AppText size="large" bold align="center" accessibilityRole="header" style={{ paddingVertical: space.m }}>
        {t(title)}
      </AppText>
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        {fact('product_trade_type', t(isSale ? 'product_sale' : 'recover_replace_product'))}
        {fact(
          isSale ? 'delivery_account' : 'receive_account',
          <View style={styles.account}>
            <Avatar address={picture} size={22} />
            <AppText size={13} numberOfLines={1} style={{ flexShrink: 1 }}>
              {name}
            </AppText>
          </View>,
        )}
        {fact(
          'order_num',
          <View style={styles.account}>
            <AppText size={13} numberOfLines={1} style={[tabularNums, { flexShrink: 1 }]}>
              {data.OrderNum}
            </AppText>
            <Touchable hitSlop={12} onPress={() => void copy()}>
              <AppText size={13} tone="theme">
                {t('copy')}
              </AppText>
            </Touchable>
          </View>,
        )}
        {fact('place_order_time', data.OrderTime)}
        {isWithdrawal && fact('total_merchandise', money(data.ResultPrice))}
        {isSale && (
          <>
            {fact('commodity_income', money(data.ResultPrice))}
            {fact('product_advance_goods', money(data.AdvancedMoney ?? 0))}
            {fact('product_goods_balance', money(accSub(data.ResultPrice, data.AdvancedMoney ?? 0)))}
          </>
        )}
        {isWithdrawal && fact('seller', data.SellerName ?? '')}
      </View>
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        <View style={styles.item}>
          <CommonSKUImg width={88} height={66} propertyList={data.Property ?? []} goodsPic={data.Img} />
          <AppText numberOfLines={2} style={{ flex: 1, lineHeight: 19 }}>
            {data.Name}
          </AppText>
        </View>
        {(data.WearValue ?? 0) > 0 && <WearAmount wearAmount={data.WearValue} />}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 15, gap: space.m },
  card: { padding: space.m, gap: space.xs, borderRadius: corner.m },
  fact: { minHeight: 36, gap: space.l, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  account: { flexShrink: 1, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  item: { gap: space.m, flexDirection: 'row' },
});
