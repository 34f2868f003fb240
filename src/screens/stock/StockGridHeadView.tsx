import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { money } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { space, tabularNums } from '@/core/theme/design';

/** The number and value of the items, above the inventory. Renders nothing until they have loaded. */
export function StockGridHeadView({ num, price }: { num?: number | string; price?: number | string }) {
  const t = useTexts();
  const isKnown = !Number.isNaN(parseFloat(String(num)));
  const text = (name: string, value: string) => (
    <AppText size="small" tone="sub" numberOfLines={1}>
      {name}
      <AppText size="small" bold style={tabularNums}>
        {value}
      </AppText>
    </AppText>
  );
  return (
    <View style={{ height: 30, gap: space.l, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
      {isKnown && text(t('kc_goods_num'), String(num))}
      {isKnown && text(t('kc_goods_total_price'), money(price))}
    </View>
  );
}
