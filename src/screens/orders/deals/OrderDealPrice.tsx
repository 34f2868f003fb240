import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { Refreshable } from '@/components/lists/Refreshable';
import {
  CommonListViewFooter,
  CommonLoadingEmptyView,
  FailedView,
  RowsLoading,
} from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { TipStrip } from '@/components/text/TipStrip';
import { getTradePartner } from '@/core/api/tradeOffers';
import { sameId } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction, useQuickAction, useRowAction } from '@/core/net/actions';
import { editResponse, useApiQuery } from '@/core/net/queries';
import { useUser } from '@/core/login/session';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { List } from '@/platform/list';
import { checkSteamLogin, type OfferEnd } from '@/trade/orders/offer';
import { useOffer, type Deal } from '@/trade/orders/useOffer';
import { getWaitingOffers, OfferStep, resolveOffers, type OneClickOfferItem } from '../api';
import { OneClickOfferRow } from './OneClickOfferRow';
import { applyResults, openOffers } from './resolved';

/** How long Steam may take to update all offers after they were handled together, in milliseconds. */
const SETTLES = 5000;

const edit = (change: (rows: OneClickOfferItem[]) => OneClickOfferItem[]) =>
  editResponse(getWaitingOffers, undefined, change);

const dealOf = ({ OrderNum, Type, CurrentSteamId }: OneClickOfferItem): Deal => ({
  orderId: OrderNum,
  kind: Number(Type || 0) === 0 ? 'order' : 'rent',
  steamId: CurrentSteamId,
});

/** An offer that was sent or accepted leaves the list, or waits for its confirmation. */
function settle({ orderId }: Deal, { needsConfirmation }: OfferEnd): void {
  edit((rows) =>
    rows.flatMap((row) => {
      if (!sameId(row.OrderNum, orderId)) return row;
      return needsConfirmation ? { ...row, State: OfferStep.toConfirm } : [];
    }),
  );
}

const isStillToSend = async ({ orderId }: Deal) => {
  const rows = await callApi(getWaitingOffers, undefined, { quiet: true });
  return !!rows?.some(({ OrderNum, State }) => sameId(OrderNum, orderId) && State === OfferStep.toSend);
};

/** All Steam offers that wait for the user, to deal with one by one or at once. */
export default function OrderDealPrice() {
  const t = useTexts();
  const user = useUser();
  const confirmsHere = !user || (!!user.UserId && !!user.IsTokenConfirmShow);
  const { data, failure, latestFailure, refresh } = useApiQuery(getWaitingOffers, undefined, { empty: [] });
  const rows = data ?? [];
  const reload = () => void refresh();
  const offer = useOffer({
    reload: (deal, end) => (end ? settle(deal, end) : reload()),
    isToConfirm: ({ orderId }) =>
      rows.some(({ OrderNum, State }) => sameId(OrderNum, orderId) && State === OfferStep.toConfirm),
    isWaiting: isStillToSend,
    checksSent: true,
    onChecked: reload,
  });

  const [pressed, setPressed] = useState<string>();
  const one = useQuickAction(async (row: OneClickOfferItem) => {
    setPressed(row.OrderNum);
    const deal = dealOf(row);
    if (row.State === OfferStep.toConfirm) return offer.showPartner(deal);
    if (row.State === OfferStep.toSend) return offer.send(deal);
    const end = await offer.accept(deal);
    settle(deal, end);
    return end.needsConfirmation || ToastUtil.showText(t('ob_order_deal_success_wait_updata'));
  });

  const [resolvedAt, setResolvedAt] = useState<number>();
  useEffect(() => {
    if (!resolvedAt) return undefined;
    const timer = setTimeout(() => void refresh(), SETTLES);
    return () => clearTimeout(timer);
  }, [resolvedAt, refresh]);
  const all = useAction(async () => {
    const open = openOffers(rows);
    if (!open.length) return;
    await checkSteamLogin();
    const results = await callApi(resolveOffers, open);
    const ended = [...(results?.acceptOfferResults ?? []), ...(results?.sendOfferResults ?? [])];
    edit((now) => applyResults(now, ended).rows);
    setResolvedAt(Date.now());
    const [first] = applyResults(rows, ended).toConfirm;
    const toCheck = rows.find(({ OrderNum }) => sameId(OrderNum, first));
    if (toCheck && confirmsHere) offer.checkPartner(dealOf(toCheck));
  });

  const profile = useRowAction(async (orderId) => {
    const latest = await callApi(getTradePartner, { orderId });
    const { SteamHead, SteamName, Level, LevelIcon = '', JoinTime = '' } = latest;
    const news = { Avatar: SteamHead, NickName: SteamName, Level, LevelIcon, JoinTime };
    edit((now) => now.map((row) => (sameId(row.OrderNum, orderId) ? { ...row, ...news } : row)));
  });

  const isBusy = one.isBusy || all.isBusy || offer.isSending;
  return (
    <View style={styles.page}>
      <TipStrip>{t('ob_one_key_price_tip')}</TipStrip>
      <Refreshable onRefresh={refresh} style={styles.page}>
        {(refreshing) => (
          <List
            {...refreshing}
            onScroll={({ nativeEvent }) => refreshing.onScroll?.(nativeEvent)}
            scrollEventThrottle={32}
            data={rows}
            keyExtractor={({ OrderNum }) => OrderNum}
            renderItem={({ item }) => (
              <OneClickOfferRow
                offer={item}
                confirmsHere={confirmsHere}
                isBusy={one.isBusy && sameId(pressed, item.OrderNum)}
                isDisabled={isBusy && !(one.isBusy && sameId(pressed, item.OrderNum))}
                onPress={() => void one.run(item)}
                onRefresh={() => void profile.run(item.OrderNum)}
                isRefreshing={profile.isBusy(item.OrderNum)}
              />
            )}
            ListHeaderComponent={
              rows.length ? (
                <View>
                  {latestFailure && <CommonListViewFooter state="failed" height={40} onRetry={reload} />}
                  <AppText size={13} tone="sub" style={styles.total}>
                    {t('ob_delivery_order', { count: rows.length })}
                  </AppText>
                </View>
              ) : null
            }
            ListEmptyComponent={
              failure ? (
                <FailedView failure={failure} onRetry={reload} />
              ) : data ? (
                <CommonLoadingEmptyView />
              ) : (
                <RowsLoading />
              )
            }
            ListFooterComponent={rows.length ? <CommonListViewFooter state="end" /> : null}
          />
        )}
      </Refreshable>
      {rows.length > 0 && (
        <BottomBar>
          <Button
            commits
            title={t('ob_one_key_deal_price')}
            isBusy={all.isBusy}
            isDisabled={(isBusy && !all.isBusy) || !openOffers(rows).length}
            onPress={() => void all.run()}
          />
        </BottomBar>
      )}
      {offer.dialogs}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  total: { marginHorizontal: space.l, marginTop: space.m },
});
