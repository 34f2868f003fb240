import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SmallGoodsPicOnGradientLayer } from '@/components/goods/SmallGoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { List } from '@/platform/list';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { referenceText } from '@/trade/listings/listing';
import { PrivateCodeDialog } from '@/trade/share/PrivateCodeDialog';
import { idOf, type ShelfItem } from '@/trade/shelf/item';
import { PrivateBootomView } from './PrivateBootomView';

export interface PrivateShelfFinishParams {
  /** The items that were listed. */
  data: readonly ShelfItem[];
  /** The share code of the new listing, and its number. */
  pnCode: string;
  goodsNum: string;
}

/** The delay before the dialog with the code opens, so that the user sees the screen first. In milliseconds. */
const FIRST_LOOK = 500;

/** An item that has just been listed in private, with its share code for the buyer. */
export default function PrivateShelfFinishView() {
  const { data, pnCode, goodsNum } = useParams('/PrivateShelfFinishView');
  const t = useTexts();
  const page = usePage();
  // The dialog with the code opens by itself, unless the user opens it first.
  const [open, setOpen] = useState<'soon' | 'code' | undefined>('soon');
  useEffect(() => {
    if (open !== 'soon') return undefined;
    const timer = setTimeout(() => setOpen('code'), FIRST_LOOK);
    return () => clearTimeout(timer);
  }, [open]);
  const closeDialog = () => setOpen(undefined);
  const offShelf = useAction(async () => {
    closeDialog();
    if (!(await page.ask({ title: t('os_off_shelf_tips') }))) return;
    if (await takeListingsOff('sales', [goodsNum], undefined, { ifUnanswered: page.close })) page.close();
  });
  const changePrice = () =>
    Router.replace('/PrivateShelfView', {
      data: data.map((row) => ({ ...row, GoodsNum: goodsNum })),
      editPrice: true,
    });
  return (
    <View style={{ flex: 1 }}>
      <List
        data={data}
        keyExtractor={idOf}
        renderItem={({ item }) => <ShelfGoodsItem key={idOf(item)} row={item} />}
        ListFooterComponent={<PrivateBootomView />}
        style={{ flex: 1 }}
      />
      <BottomBar>
        <View style={styles.buttons}>
          <Button
            title={t('os_off_shelf')}
            isMain={false}
            height={38}
            isBusy={offShelf.isBusy}
            onPress={() => void offShelf.run()}
          />
          <Button title={t('os_change_price')} height={38} isDisabled={offShelf.isBusy} onPress={changePrice} />
          <Button
            title={t('sale_share_url')}
            height={38}
            isDisabled={offShelf.isBusy}
            onPress={() => setOpen('code')}
          />
        </View>
      </BottomBar>
      {open === 'code' && <PrivateCodeDialog title={data[0]?.GoodsName} pnCode={pnCode} onClose={closeDialog} />}
    </View>
  );
}

function ShelfGoodsItem({ row }: { row: ShelfItem }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.head}>
        <SmallGoodsPicOnGradientLayer propertyList={row.Property} goodsPic={row.Icon || row.GoodsImg} />
        <View style={{ flex: 1, justifyContent: 'space-between' }}>
          <AppText numberOfLines={2} style={{ lineHeight: 19 }}>
            {row.GoodsName}
          </AppText>
          <AppText size="small" tone="sub" style={tabularNums}>
            {`${t('cankaojia')}${t('colon')}${referenceText(row.ReferencePrice, t)}`}
          </AppText>
        </View>
      </View>
      <View style={[styles.price, { borderColor: colours.separatorColor }]}>
        <AppText size={13} tone="sub">
          <AppText size={13} tone="danger">
            *
          </AppText>
          {t('kc_sale_price')}
        </AppText>
        <AppText bold style={tabularNums}>
          {row.SellPrice}
          <AppText size={13} tone="sub">
            {t('price_unit')}
          </AppText>
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { margin: space.m, marginBottom: 0, paddingHorizontal: space.m, borderRadius: corner.m },
  head: { paddingVertical: space.m, gap: space.m, flexDirection: 'row' },
  price: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: 0.5,
  },
  buttons: { gap: space.s, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
});
