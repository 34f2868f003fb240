import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { PageTabs } from '@/components/layout/PageTabs';
import { Pager } from '@/components/layout/Pager';
import { Sheet } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { queryStock } from '@/core/api/stock';
import { callApi } from '@/core/net/callApi';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { stored } from '@/core/store';
import { CommonF67027 } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { findListed } from '@/trade/actions/gone';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';
import { buyMaterials } from '@/trade/furnace/buyMaterials';
import { useOnceOrdered } from '@/trade/payment/usePaymentEnd';
import { supplyCloud, supplyFurnace } from './api';
import { FurnaceMaterialSourceList } from './FurnaceMaterialSourceList';
import { purchaseOf, Source } from './supply';
import { useMaterials } from './useMaterials';

const TABS = 44;
const IN_TRADE = 5;

/** Whether the user's items are being traded. Whether they still fit the slot wouldn't tell, since another user may have filled it. */
async function areInTrade(ids: readonly string[], SteamId = '-1'): Promise<boolean> {
  const query = { SteamGameId: CS2, SteamId, SteamGroups: [], AssetStatus: IN_TRADE, SortType: -1, SortKey: -1 };
  const found = await findListed(ids, async (PageIndex, PageSize) => {
    const page = await callApi(queryStock, { ...query, ShowType: '0', PageIndex, PageSize }, { quiet: true });
    return page?.PageResult?.map(({ StockId }) => StockId);
  });
  return found.length === ids.length;
}

/** Adds materials to a furnace or a cloud replace: from the market, from the user's inventory, or as a substitute from the owner's stock. */
export default function FurnaceAddMaterialView() {
  const params = useParams('/FurnaceAddMaterialView');
  const { FurnaceId, AllMaterialPrice, IsSelf, ReceiveSteamId, allowReplace = false, furnaceMatId = '' } = params;
  const page = usePage();
  const t = useTexts();
  const screen = useScreen();
  useOnceOrdered(page.close);
  const isCloud = params.comeType === 'yunReplace';
  const [index, setIndex] = useState(Number(params.type) === 1 ? 1 : 0);
  const [hasSeenInventory, seeInventory] = useState(index === 1);
  if (index === 1 && !hasSeenInventory) seeInventory(true);
  const [isSending, setSending] = useState(false);

  const market = useMaterials(Source.market, params, !allowReplace);
  const inventory = useMaterials(Source.inventory, params, !allowReplace && hasSeenInventory);
  const masterStock = useMaterials(Source.masterStock, params, allowReplace);
  const front = allowReplace ? masterStock : index === 1 ? inventory : market;
  const { selected, source } = front;

  const askForOffer = (num: number) =>
    page.ask({
      title: t('furnace_send_baojia'),
      message: t('furnace_baojia_tip'),
      custom: !isCloud && (
        <View style={styles.count}>
          <View style={styles.line}>
            <AppText tone="sub">{t('furnace_goods_num')}</AppText>
            <AppText bold>{t('goods_num_unit', { num })}</AppText>
          </View>
          <AppText size="small" align="center" colour={CommonF67027}>
            {t('furnace_send_num_tip')}
          </AppText>
        </View>
      ),
      sure: t('furnace_send_baojia'),
    });
  const supply = useAction(async (isByOffer: boolean) => {
    const StockIds = selected.map(({ StockId = '' }) => StockId);
    if (isByOffer && !(await askForOffer(StockIds.length))) return;
    const more = { StockIds, IsReplace: allowReplace, MatId: furnaceMatId };
    setSending(isByOffer);
    const wayOut = { ifUnanswered: page.close, hasArrived: () => areInTrade(StockIds, front.account?.SteamId) };
    await (
      isCloud
        ? callApi(supplyCloud, { YunReplaceId: FurnaceId, ...more }, wayOut)
        : callApi(supplyFurnace, { ...more, FurnaceId: allowReplace ? undefined : FurnaceId }, wayOut)
    ).finally(() => setSending(false));
    if (isCloud && front.account) stored.set('STEAMINFOFORMULA', front.account);
    page.close();
  });

  const buy = () =>
    buyMaterials(
      page,
      purchaseOf(selected, params, source === Source.masterStock ? source : Source.market, Platform.OS === 'android'),
    );

  const sure = () => {
    if (!selected.length) return;
    if (source === Source.market) buy();
    else if (source === Source.masterStock) {
      if (IsSelf && !isCloud) void supply.run(false);
      else buy();
    } else if (!isCloud && front.account && front.account.SteamId === ReceiveSteamId) void supply.run(false);
    else void supply.run(true);
  };

  const list = (materials: typeof front) => (
    <FurnaceMaterialSourceList materials={materials} price={AllMaterialPrice} isCloud={isCloud} />
  );
  return (
    <Sheet
      isInScreen
      onClose={page.close}
      title={t(allowReplace ? 'furnace_master_stock' : 'furnace_add_material')}
      style={{ height: screen.height * 0.8 }}
      bottom={
        <BottomBar>
          <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
          <Button
            commits
            title={t('sure')}
            isDisabled={!front.list.rows.length}
            isBusy={supply.isBusy}
            onPress={sure}
            style={{ flex: 1 }}
          />
        </BottomBar>
      }
    >
      {allowReplace ? (
        list(masterStock)
      ) : (
        <>
          <View style={{ height: TABS, alignItems: 'center' }}>
            <PageTabs
              tabs={[{ title: t('trade_up_market') }, { title: t('inventory') }]}
              index={index}
              onPress={setIndex}
              height={TABS}
            />
          </View>
          <View style={{ flex: 1 }}>
            <Pager index={index} onChange={setIndex} pages={[() => list(market), () => list(inventory)]} />
          </View>
        </>
      )}
      <SendPriceDialog visible={isSending} onClose={() => setSending(false)} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  count: { marginTop: space.l, marginHorizontal: space.xl, gap: space.s },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
});
