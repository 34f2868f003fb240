import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Pencil from 'lucide-react-native/icons/pencil';
import { ItemRow } from '@/components/goods/ItemRow';
import { specialPropertyOf } from '@/components/goods/labels';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormPage } from '@/components/forms/FormPage';
import { PriceInput } from '@/components/forms/PriceInput';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useGame } from '@/core/account/selectedGame';
import { getOrder } from '@/core/api/orders';
import { getShelfPreference } from '@/core/api/shelving';
import { getTip } from '@/core/api/tips';
import { emit } from '@/core/events';
import { isEmptyZero } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useEntered } from '@/core/navigation/leaving';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { needPreSaleLimit } from '@/trade/actions/checks';
import { GoodsDescriptionDialog } from '@/trade/shelf/GoodsDescriptionDialog';
import { editResale, getReferencePrices, publishResale } from '../api';
import { itemOf } from './item';

/** The server's number of the notice about resales. */
const NOTICE = 14;

/** Sells an item on before it is delivered, or changes the price of such a resale. */
export default function OrderResellChangePrice() {
  const { orderDetail, price, resellPrice, remark, isEdit } = useParams('/OrderResellChangePrice');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const game = useGame();
  const item = itemOf(orderDetail);
  const [asked, setAsked] = useState(String(resellPrice ?? ''));
  const [note, setNote] = useState(remark ?? '');
  // The dialog unmounts its field when it closes.
  useEntered(note !== (remark ?? ''));
  const [isDescribing, setDescribing] = useState(false);

  const reference = useApiQuery(
    getReferencePrices,
    { GameId: game, AssetIds: [item.assetId] },
    { when: !!item.assetId, quiet: true },
  ).data?.[0]?.ReferencePrice;
  const notice = useApiQuery(getTip, { tipType: NOTICE }, { quiet: true }).data?.tipContent;
  const preference = useApiQuery(getShelfPreference, undefined, { quiet: true }).data;

  const isResold = async () => !!(await callApi(getOrder, { OrderId: item.orderNum }, { quiet: true }))?.ReSellGoodsNum;
  const publish = useAction(async () => {
    if (!asked) return ToastUtil.showText(t('sale_resell_price_input_tip'));
    await needPreSaleLimit();
    // Whoever has left meanwhile sells nothing.
    if (!page.isInFront()) return undefined;
    if (isEdit) {
      await callApi(editResale, { GoodNum: item.goodsNum, Price: asked, Remark: note });
      emit('ResellSuccessNoti', item.goodsNum);
    } else {
      const sent = { OrderNum: item.orderNum, Price: price ?? '', ReSellPrice: asked, Remark: note };
      await callApi(publishResale, sent, { ifUnanswered: page.close, hasArrived: isResold });
      emit('ResellSuccessNoti');
    }
    return page.close();
  });

  const card = [styles.card, { backgroundColor: colours.ItemBackGroundColor }];
  return (
    <FormPage
      bottom={
        <BottomBar>
          <Button commits title={t('kc_available')} isBusy={publish.isBusy} onPress={() => void publish.run()} />
        </BottomBar>
      }
    >
      <View style={card}>
        <ItemRow
          name={item.name}
          picture={{
            goodsPic: item.picture,
            gameId: game,
            propertyList: item.asset?.Property,
            CDTime: item.coolDown,
          }}
          facts={item.asset}
          special={item.asset && specialPropertyOf(item.asset, t)}
        >
          {!isEmptyZero(reference) && (
            <View style={styles.line}>
              <AppText size="small" tone="light">
                {t('cankaojia')}
              </AppText>
              <Price amount={reference} tone="main" />
            </View>
          )}
        </ItemRow>
      </View>
      <View style={card}>
        <View style={styles.row}>
          <AppText>{t('sale_buy_price')}</AppText>
          <Price amount={price} size="large" tone="main" />
        </View>
        <View style={styles.row}>
          <AppText>
            <AppText tone="price">* </AppText>
            {t('sale_resell_price')}
          </AppText>
          <PriceInput
            value={asked}
            onChangeText={setAsked}
            label={t('sale_resell_price')}
            placeholder={t('kc_input_price')}
            style={styles.field}
          />
        </View>
        <Touchable label={t('kc_add_describe')} hitSlop={0} onPress={() => setDescribing(true)} style={styles.row}>
          <AppText tone={note ? 'main' : 'light'} numberOfLines={2} style={styles.wide}>
            {note || t('kc_add_describe')}
          </AppText>
          <Pencil size={16} color={colours.LightGrayTitleColor} />
        </Touchable>
      </View>
      {!!notice && <ServerHtml html={notice} />}
      {isDescribing && (
        <GoodsDescriptionDialog
          text={note}
          isCanDescription={preference?.IsCanDescription}
          onSure={(text) => {
            setNote(text);
            setDescribing(false);
          }}
          onClose={() => setDescribing(false)}
        />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  row: { minHeight: 52, gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  field: { flexShrink: 1, width: 190 },
  wide: { flex: 1 },
});
