import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { PriceInput } from '@/components/forms/PriceInput';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { isEmpty } from '@/core/helpers/checks';
import { toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { space, tabularNums } from '@/core/theme/design';
import { referenceText } from '@/trade/listings/listing';
import { saveBasePriceOfAll, type GainItem } from './api';
import { priceNow } from './basePrices';

interface RiseAndFallEditDialogProps {
  item: GainItem;
  /** Called when the price is saved. */
  sureClick: () => void;
  cancelClick: () => void;
}

/** Sets one cost price for all items of a row. Mount it anew for each row. */
export function RiseAndFallEditDialog({ item, sureClick, cancelClick }: RiseAndFallEditDialogProps) {
  const t = useTexts();
  // The game of the item, since a notification may select another game for the tab below.
  const [StreamGameID] = useState(useGame());
  const [price, setPrice] = useState(isEmpty(item.BasePrice) ? '' : toMoney(item.BasePrice));
  const save = useAction(async () => {
    if (!price) return ToastUtil.showText(t('kc_cost_price_input'));
    await callApi(saveBasePriceOfAll, {
      AssetIds: item.Items.map(({ AssetId }) => AssetId),
      StreamGameID,
      BasePrice: price,
    });
    sureClick();
  });
  return (
    <CommonAlert
      visible
      title={t('sale_cost_price')}
      cancel={t('cancel')}
      closeClick={cancelClick}
      isBusy={save.isBusy}
      sureClick={() => void save.run()}
      custom={
        <View style={styles.content}>
          <View style={styles.item}>
            <SmallGoodsPicOnGradientLayer
              isViewType={3}
              goodsPic={item.GoodsImg || item.Icon}
              propertyList={item.Property}
            />
            <View style={styles.name}>
              <AppText size={13} numberOfLines={2} style={{ lineHeight: 18 }}>
                {item.GoodsName}
              </AppText>
              <AppText size="small" tone="sub" style={tabularNums}>
                {`${t('cankaojia')}${t('colon')}${referenceText(item.ReferencePrice, t)}`}
              </AppText>
            </View>
          </View>
          <PriceInput
            start={null}
            size="text"
            placeholder={t('kc_cost_price_input')}
            label={t('sale_cost_price')}
            autoFocus
            value={price}
            onChangeText={setPrice}
          >
            <Touchable
              onPress={() => setPrice(priceNow(item.Items[0] ?? item) || price)}
              style={{ height: 42, paddingRight: space.m, justifyContent: 'center' }}
            >
              <AppText size={13} tone="theme">
                {t('auto_input')}
              </AppText>
            </Touchable>
          </PriceInput>
          <AppText size="small" tone="light" style={{ lineHeight: 17 }}>
            {t('auto_input_tip')}
          </AppText>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  content: { marginTop: space.l, marginHorizontal: space.xl, gap: space.m },
  item: { flexDirection: 'row', gap: space.m },
  name: { flex: 1, justifyContent: 'space-between' },
});
