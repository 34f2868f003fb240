/*
 * Shows orders as list items in several states, and the parts and dialogs of an order's page. Rows
 * builds its records from one base order, filled with the names and pictures of fetched item
 * types, and gives each record to both the item view and the state view. Pieces uses fixed texts
 * and one item picture, and keeps the name of the open dialog in state. Nothing here loads or
 * changes a real order.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { OrderState, TradeType, type OrderRecord } from '@/core/api/orders';
import { pause } from '@/core/helpers/pause';
import { space } from '@/core/theme/design';
import { ClaimDialog } from '@/trade/orders/ClaimDialog';
import { MakeSureDialog } from '@/trade/orders/MakeSureDialog';
import { OrderBuyListItemView } from '@/trade/orders/OrderBuyListItemView';
import { OrderBuyListState } from '@/trade/orders/OrderBuyListState';
import { OrderDetailStateView } from '@/trade/orders/OrderDetailStateView';
import { OrderDetailView } from '@/trade/orders/OrderDetailView';
import { SallerCancelDialog } from '@/trade/orders/SallerCancelDialog';
import { SendPriceDialog } from '@/trade/orders/SendPriceDialog';
import { Sample } from './Sample';
import { useItemTypes } from './samples';
import type { Section } from './sections';

function Rows() {
  // Four types, because the largest bundle below shows four items.
  const types = useItemTypes('', 4);
  const [first] = types;
  // Without a type there is no name or picture for the base order, so the whole sample is left out
  // until one arrives.
  if (!first) return null;
  // The base that the other records copy and then override, so a change here reaches them too
  // unless they set the same field.
  const order: OrderRecord = {
    OrderNo: '1',
    State: OrderState.toSend,
    TradeType: TradeType.purchase,
    SendOfferRole: 2,
    ExceptionTime: 3725,
    TotalMoney: 128.5,
    GoodsName: first.GoodsName,
    GoodsImg: first.GoodsImg,
    ZELNickName: '一只鱼',
  };
  // Makes a package order of the given size. The number of items goes into OrderNo, which keeps
  // the keys of the bundles apart. AssetCount is the count asked for, while Assets can't exceed
  // the types found: with three types, bundle(4) has three Assets and an AssetCount of 4.
  const bundle = (count: number): OrderRecord => ({
    ...order,
    OrderNo: `package ${count}`,
    State: OrderState.unpaid,
    IsPackageSelling: true,
    Assets: types.slice(0, count).map(({ GoodsImg, Property }) => ({ Icon: GoodsImg, Property })),
    AssetCount: count,
    AvgPaintWear: 0.1821,
  });
  // The spread comes first so that the fields after it win. TotalMoney stays at 128.5, of which
  // the Bond of 12.85 is a tenth.
  const cancelled: OrderRecord = {
    ...order,
    OrderNo: 'cancelled',
    State: OrderState.cancelled,
    TradeType: TradeType.preSale,
    Responsible: 1,
    Bond: 12.85,
    CurrentReasons: '尾款逾期未支付，扣除###$$$，其余款项已退回',
  };
  // OrderNo is the key, so the five records need different ones: '1', 'package 2' to 'package 4',
  // and 'cancelled'.
  return (
    <Sample name="OrderBuyListItemView, OrderBuyListState">
      {[order, bundle(2), bundle(3), bundle(4), cancelled].map((each) => (
        <View key={each.OrderNo} style={{ paddingBottom: space.l }}>
          <OrderBuyListItemView itemData={each} />
          <OrderBuyListState item={each} roleType={0} />
        </View>
      ))}
    </Sample>
  );
}

/**
 * Separate from the type of the same name in the file of menus; neither is exported.
 */
type Opened = 'sending' | 'partner' | 'reason' | 'claim';

function Pieces() {
  // One value for four dialogs, so opening one replaces another, and close serves them all.
  const [opened, setOpened] = useState<Opened>();
  const close = () => setOpened(undefined);
  // May be undefined at first: the account row then has no header picture and ClaimDialog gets an
  // empty image list.
  const [type] = useItemTypes('', 1);
  // SendPriceDialog stays mounted and follows its visible prop. The other three are mounted only
  // while open, so any state of their own starts afresh each time. In OrderDetailStateView just
  // pay has an action, a pause of 2000 milliseconds that gives the button something to wait for.
  return (
    <>
      <Sample name="OrderDetailView" isBare>
        <OrderDetailView
          itemList={[
            { name: '订单编号：', value: '864587121118538561', isCopy: true },
            { name: '收货账号：', value: '河岸', header: type?.GoodsImg, clickType: 1, clickValue: '更换' },
            { name: '理赔金额：', value: '¥128.50', allClickType: 1 },
          ]}
        />
      </Sample>
      <Sample name="OrderDetailStateView" isBare>
        <OrderDetailStateView
          orderId="864587121118538561"
          buttons={['report', 'pay', 'cancelOrder', 'reminder']}
          actions={{ pay: () => pause(2000) }}
          priceTitle="合计："
          price={128.5}
          transferFee={0}
        />
      </Sample>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space.s }}>
        <Button title="SendPriceDialog" isMain={false} height={40} onPress={() => setOpened('sending')} />
        <Button title="MakeSureDialog" isMain={false} height={40} onPress={() => setOpened('partner')} />
        <Button title="SallerCancelDialog" isMain={false} height={40} onPress={() => setOpened('reason')} />
        <Button title="ClaimDialog" isMain={false} height={40} onPress={() => setOpened('claim')} />
      </View>
      <SendPriceDialog visible={opened === 'sending'} patience={2000} onClose={close} />
      {opened === 'partner' && (
        <MakeSureDialog
          profile={{ SteamName: '一只鱼', SteamHead: '', Level: 43, JoinTime: '2019-07-17 12:00:00' }}
          of={{ steamId: '' }}
          sureClick={close}
        />
      )}
      {opened === 'reason' && <SallerCancelDialog cancelClick={close} sureClick={close} />}
      {opened === 'claim' && (
        <ClaimDialog
          content="卖家撤回了饰品，平台已全额赔付"
          imageList={type ? [type.GoodsImg] : []}
          closeClick={close}
        />
      )}
    </>
  );
}

export const orderSections: Section[] = [
  { title: 'Orders', draw: Rows },
  { title: 'Pieces of an order’s page', draw: Pieces },
];
