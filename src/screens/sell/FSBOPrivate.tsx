import { StyleSheet, View } from 'react-native';
import { ItemRow } from '@/components/goods/ItemRow';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { specialPropertyOf } from '@/components/goods/labels';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { getPnCode } from '@/core/api/sharing';
import { toMoney } from '@/core/helpers/money';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { useQuickAction, useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { takeListingsOff } from '@/trade/actions/offShelf';
import { changePrivatePrice } from '@/trade/actions/prices';
import { pageWithFacts } from '@/trade/listings/facts';
import { PrivateCodeDialog } from '@/trade/share/PrivateCodeDialog';
import { NeedsSteamAccount } from '@/trade/stock/NeedsSteamAccount';
import { getSaleTotals, getSelfSellGoods, type OwnListing } from './api';
import type { SellFilter } from './filterState';
import { conditionsOf, firstPage } from './lists';
import { asListing, openOwnListing } from './openOwnListing';
import { NoListings } from './NoListings';
import { idOfListing } from './OwnListingCell';
import { TotalsLine } from './TotalsLine';
import { useOffShelf } from './useOffShelf';
import { ToastUtil } from '@/core/ToastUtil';

const privateStates: Partial<Record<number, TextKey>> = {
  5: 'os_goods_sale_out',
  6: 'os_goods_lose_efficacy',
  8: 'os_on_shelves',
  9: 'os_in_transaction',
  10: 'os_goods_out_line',
};

/** Private listings, which buyers can only find by a share code. */
export const FSBOPrivate = ({ filter }: { filter: SellFilter }) => (
  <NeedsSteamAccount type="出售">{() => <PrivateListings filter={filter} />}</NeedsSteamAccount>
);

function PrivateListings({ filter }: { filter: SellFilter }) {
  const page = usePage();
  const t = useTexts();
  const game = useGame();

  const conditions = { ...conditionsOf(game, filter), IsSecret: true };
  const list = usePagedList(getSelfSellGoods, conditions, {
    idOf: idOfListing,
    scope: game,
    enrich: pageWithFacts(game),
  });
  const totals = useApiQuery(getSaleTotals, { ...conditions, ...firstPage }, { quiet: true, keep: true });

  const share = useRowAction(async (CodeWord, title: string) => {
    const sent = { CodeWord, CodeType: 0, ShareType: 6, gameId: game } as const;
    const { PnCode: pnCode } = await ToastUtil.showLoading(callApi(getPnCode, sent));
    if (!pnCode) throw emptyResponse();
    await page.ask((close) => <PrivateCodeDialog title={title} pnCode={pnCode} onClose={() => close(true)} />);
  });
  const offShelf = useOffShelf(String, (nums: string[]) => takeListingsOff('sales', nums));
  const edit = useQuickAction((row: OwnListing) => changePrivatePrice(page, asListing(row)));
  const renderRow = (row: OwnListing) => (
    <PrivateGoodsItemView
      key={row.GoodsNum}
      row={row}
      onOpen={() => openOwnListing(list, row, { type: 'buy', from: '私密' })}
      isSharing={share.isBusy(row.GoodsNum)}
      onShare={() => void share.run(row.GoodsNum, row.GoodsName)}
      onOffShelf={() => offShelf([row.GoodsNum])}
      onEditPrice={() => void edit.run(row)}
    />
  );
  const sum = totals.data;
  return (
    <PagedList
      list={list}
      idOf={idOfListing}
      header={
        <TotalsLine
          text={
            list.rows.length && sum ? t('sale_price_sale_show', { count: sum.Count, price: toMoney(sum.Price) }) : ''
          }
        />
      }
      empty={<NoListings filter={filter} />}
      renderRow={renderRow}
    />
  );
}

interface PrivateGoodsItemProps {
  row: OwnListing;
  onOpen: () => void;
  isSharing: boolean;
  onShare: () => void;
  onOffShelf: () => void;
  onEditPrice: () => void;
}

function PrivateGoodsItemView({ row, onOpen, isSharing, onShare, onOffShelf, onEditPrice }: PrivateGoodsItemProps) {
  const colours = useColours();
  const t = useTexts();
  const state = privateStates[Number(row.State)];
  const button = (title: string) => ({ title, height: 32, isMain: false, titleStyle: styles.title });
  return (
    <View style={[styles.row, { borderColor: colours.separatorColor, backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable label={`${row.GoodsName}, ¥${toMoney(row.Price)}`} hitSlop={0} onPress={onOpen}>
        <ItemRow
          name={row.GoodsName}
          picture={{ goodsPic: row.GoodsImg, gameId: row.GameId, propertyList: row.Property }}
          facts={row}
          special={specialPropertyOf(row, t)}
          end={
            state && (
              <AppText size="small" tone="sub" style={{ lineHeight: 20 }}>
                {t(state)}
              </AppText>
            )
          }
        >
          <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'baseline' }}>
            <AppText size="small" tone="light">
              {t('sy_market_sellprice')}
            </AppText>
            <Price amount={row.Price} size={17} style={tabularNums} />
          </View>
        </ItemRow>
      </Touchable>
      <View style={styles.buttons}>
        <Button {...button(t('sale_share_url'))} isBusy={isSharing} onPress={onShare} />
        <Button {...button(t('os_off_shelf'))} onPress={onOffShelf} />
        <Button {...button(t('os_change_price'))} isMain onPress={onEditPrice} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.m, gap: space.s, borderBottomWidth: 0.5 },
  buttons: { gap: space.s, flexDirection: 'row', justifyContent: 'flex-end' },
  title: { fontSize: 13 },
});
