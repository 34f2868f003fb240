import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { List } from '@/platform/list';
import PackageX from 'lucide-react-native/icons/package-x';
import { Button } from '@/components/buttons/Button';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { BottomBar } from '@/components/layout/BottomBar';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { SwipeRow } from '@/components/lists/SwipeRow';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  FailedView,
  Placeholder,
  RowsLoading,
} from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { getAssetPreviews } from '@/core/api/market';
import { sum, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { needAllInStock } from '@/trade/actions/checks';
import { isKnownToSteam, joinFacts } from '@/trade/listings/facts';
import { ItemFacts, SellerLine } from '@/trade/listings/parts';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { getPurchaseMaterials, type PurchaseMaterialListing } from './api';

function ListingRow({ listing }: { listing: PurchaseMaterialListing }) {
  const colours = useColours();
  const seller = { ...listing, SteamHard: listing.UserProfile, UserName: listing.UserNickName };
  return (
    <View style={[styles.row, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={styles.line}>
        <GoodsPicOnGradientLayer
          width={120}
          height={70}
          simplify
          goodsPic={listing.GoodsImg}
          propertyList={listing.Property}
          gameId={CS2}
        />
        <View style={styles.words}>
          <AppText size={13} numberOfLines={2}>
            {listing.GoodsName}
          </AppText>
          <Price amount={listing.SellingPrice} size={17} />
          <SellerLine listing={seller} />
        </View>
      </View>
      <ItemFacts listing={listing} />
    </View>
  );
}

/** Buys listings that match the materials of a saved formula, in one payment. Single listings can be removed. */
export default function FormulaBuy() {
  const page = usePage();
  const { FormulaId } = useParams('/FormulaBuy');
  const t = useTexts();
  const [gone, setGone] = useState<readonly Id[]>([]);
  const [open, setOpen] = useState<string>();
  useOnceOrdered(page.close);
  const found = useApiQuery(
    getPurchaseMaterials,
    { FormulaID: String(FormulaId), GameId: CS2 },
    { fresh: true, empty: [] },
  );
  const AssetIds = (found.data ?? []).map(({ AssetId }) => AssetId);
  const facts = useApiQuery(
    getAssetPreviews,
    { SteamGameId: CS2, AssetIds },
    { when: AssetIds.length > 0, fresh: true, empty: [] },
  );

  const rows = joinFacts(found.data ?? [], facts.data ?? null).filter(
    (row) => isKnownToSteam(row) && !hasId(gone, row.GoodsNum),
  );
  const total = sum(...rows.map(({ SellingPrice }) => SellingPrice));
  const pay = useAction(async () => {
    setOpen(undefined);
    await needAllInStock(page, rows, (nums) => setGone([...gone, ...nums]));
    await getGotoCashDesk(page, {
      type: CashDeskType.buy,
      money: toMoney(total),
      goodsList: rows,
      isFormula: true,
      goodsNums: rows.map(({ GoodsNum }) => GoodsNum),
      goodsImg: rows[0]?.GoodsImg,
    });
  });

  const failed = [found, facts].find(({ failure }) => failure);
  if (failed) return <FailedView failure={failed.failure!} />;
  if (found.isLoading || facts.isLoading) return <RowsLoading />;
  return (
    <View style={{ flex: 1 }}>
      <List
        data={rows}
        keyExtractor={({ GoodsNum }) => GoodsNum}
        ListEmptyComponent={
          found.data?.length ? (
            <Placeholder
              icon={PackageX}
              title={t('none_left_to_buy')}
              button={t('choose_others')}
              onPress={() => Router.replace('/FormulaBuy', { FormulaId })}
            />
          ) : (
            <CommonLoadingEmptyView title={t('trade_up_no_listings')} />
          )
        }
        ListFooterComponent={<CommonListViewFooter state={rows.length ? 'end' : 'hidden'} />}
        renderItem={({ item, index }) => (
          <SwipeRow
            key={item.GoodsNum}
            actions={[
              {
                label: t('sy_delete'),
                isInput: true,
                onPress: () => {
                  setOpen(undefined);
                  setGone([...gone, item.GoodsNum]);
                },
              },
            ]}
            buttonWidth={80}
            isOpen={sameId(open, item.GoodsNum)}
            onChange={(isOpen) => setOpen(isOpen ? item.GoodsNum : undefined)}
            showsHint={index === 0 && !gone.length}
          >
            <ListingRow listing={item} />
            <CommonSeparator />
          </SwipeRow>
        )}
      />
      {rows.length > 0 && (
        <BottomBar>
          <View style={{ flex: 1 }}>
            <AppText size="small" tone="light" numberOfLines={1} style={tabularNums}>
              {`${t('sy_shangpin')} ${rows.length} · ${t('sy_totalprice')}`}
            </AppText>
            <Price amount={total} size={20} />
          </View>
          <Button
            title={t('syt_confirm_payment')}
            height={40}
            isBusy={pay.isBusy}
            onPress={() => void pay.run()}
            style={{ minWidth: 120 }}
          />
        </BottomBar>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.m },
  line: { gap: space.m, flexDirection: 'row', alignItems: 'center' },
  words: { flex: 1, gap: 5 },
});
