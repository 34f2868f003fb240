import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tile, TilePicture } from '@/components/goods/Tile';
import { AppText } from '@/components/text/AppText';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { getItemType } from '@/core/api/market';
import type { RelatedGoods } from '@/core/api/itemTypes';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { saveNumber } from '@/core/helpers/money';
import { RMB } from '@/core/settings';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';

interface BoxCardProps {
  box: RelatedGoods;
  onPress: () => void;
  /** Whether to show a button that buys several. Only on the page of the case itself. */
  canBuyMany?: boolean;
}

/** A case or collection with its price. Collections can't be bought. */
export function BoxCard({ box, onPress, canBuyMany }: BoxCardProps) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const buyMany = useAction(async () => {
    const item = await ToastUtil.showLoading(callApi(getItemType, { gameId: box.SteamGameId, hashName: box.HashName }));
    page.push('/BatchBuy', { goodsInfo: item });
  });
  return (
    <Touchable
      label={box.Name}
      hitSlop={0}
      pressedOpacity={0.9}
      onPress={() => (box.Tradable ? onPress() : ToastUtil.showText(t('sy_no_online_sale')))}
      style={styles.card}
    >
      <Tile width={105} height={79}>
        <TilePicture address={box.Icon} width={105} height={79} />
      </Tile>
      <View style={styles.facts}>
        <AppText bold numberOfLines={2}>
          {box.Name}
        </AppText>
        {!!box.OnlineTime && (
          <AppText size={11} tone="sub" numberOfLines={2}>
            {t('online_time', { time: box.OnlineTime, name: box.DropInfo ?? '' })}
          </AppText>
        )}
        <View style={styles.foot}>
          <AppText size="small" tone="light" style={styles.shrinks}>
            {t('sy_priceinsell')}{' '}
            <AppText size={box.MinPrice ? 'large' : 'small'} bold tone="price" style={tabularNums}>
              {box.MinPrice ? `${RMB}${saveNumber(box.MinPrice)}` : t('no_price')}
            </AppText>
          </AppText>
          {canBuyMany && box.Tradable && (
            <Button
              title={t('sy_batchbuy')}
              height={28}
              isMain={false}
              isBusy={buyMany.isBusy}
              onPress={() => void buyMany.run()}
              style={[styles.button, { backgroundColor: colours.SubBackGroundColor }]}
              titleStyle={{ color: colours.ThemeColor }}
            />
          )}
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: space.s, gap: space.m, flexDirection: 'row' },
  facts: { flex: 1, gap: 3 },
  foot: { flex: 1, gap: space.s, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between' },
  shrinks: { flexShrink: 1 },
  button: { minWidth: 68, borderWidth: 0 },
});
