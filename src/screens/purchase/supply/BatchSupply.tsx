import { useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import Trash2 from 'lucide-react-native/icons/trash-2';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Avatar } from '@/components/images/Avatar';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { SwipeRow } from '@/components/lists/SwipeRow';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { useGame } from '@/core/account/selectedGame';
import { PayType } from '@/core/api/payments';
import { emit, useEvent } from '@/core/events';
import { accMul, toMoney } from '@/core/helpers/money';
import { checkNumberInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi, ifUnanswered } from '@/core/net/callApi';
import { useAction, useApiQuery, usePagedList } from '@/core/net/queries';
import { RMB } from '@/core/settings';
import { useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonEB4B4B, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums, useScreen } from '@/core/theme/design';
import { hasMouse } from '@/platform/page';
import { checkSteamLogin } from '@/trade/orders/offer';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import type { Paid } from '@/trade/payment/openPayments';
import { PayButton } from '@/trade/payment/PayButton';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import {
  findSupplyTargets,
  getFeeConfig,
  getTradeSupplyConfig,
  supplyMany,
  type SupplyResult,
  type SupplyTarget,
} from '@/trade/supply/api';
import { DemandTags } from '@/trade/supply/DemandTags';
import { CompleteSupplyAlert, ConfirmSupplyAlert } from './dialogs';
import { feeOf, incomeOf, tooMany, totalsOf } from './rules';
import { useSupplyOffers } from './useSupplyOffers';

const idOf = ({ Id }: SupplyTarget) => Id;

type Quantities = Readonly<Record<string, string>>;

/** Gives identical items to several buyers at once. */
export default function BatchSupply() {
  const { purchaseInfo, stockInfo } = useParams('/BatchSupply');
  const key = useScreenKey();
  const t = useTexts();
  const { isNarrow } = useScreen();
  useHeader({ title: purchaseInfo.GoodsName });
  const GameId = useGame();
  const SteamId = useStored('STEAMINFO')?.SteamId || '-1';
  const SteamGroups = useStored('STEAMGROUP') ?? [];
  const [supplied, setSupplied] = useState(0);
  const held = Math.max(0, stockInfo.Items.length - supplied);

  const config = useApiQuery(getTradeSupplyConfig, undefined, { quiet: true }).data;
  const noDelivery = config?.TradeNoSupplyConfigModel?.[0]?.TotalCount ?? 0;
  const fees = useApiQuery(getFeeConfig, { steamGameId: GameId }, { fresh: true });
  const rate = fees.data?.NeedSellerFeeRate;
  const list = usePagedList(
    findSupplyTargets,
    { GameId, SteamId, StockId: stockInfo.StockId, SteamGroups },
    { idOf, pageSize: Infinity, paging: () => ({}), rowsOf: (answer) => answer?.PurchaseInfos },
  );
  const { rows } = list;

  const [quantities, setQuantities] = useState<Quantities>({});
  const [open, setOpen] = useState<string>();
  const totals = totalsOf(rows, quantities, rate ?? 0);
  const hasDeposit = totals.preSale > 0 && totals.deposit > 0;
  const [question, setQuestion] = useState<'protected' | 'sure'>();
  const [outcome, setOutcome] = useState<{ result: SupplyResult; hadDeposit: boolean }>();
  const closeQuestion = () => setQuestion(undefined);

  const sayMost = (count: number) => ToastUtil.showText(t('at_most_supply', { count }));
  const ask = () => {
    if (!totals.units) return ToastUtil.showText(t('type_supply_count'));
    const most = tooMany(rows, quantities, held);
    if (most !== undefined) return sayMost(most);
    if (rate === undefined) {
      void fees.refresh();
      return ToastUtil.showText(t('fee_unknown'));
    }
    return setQuestion(hasDeposit ? 'protected' : 'sure');
  };

  const finish = (result: SupplyResult, hadDeposit: boolean) => {
    const done = result.SuccessCount ?? 0;
    if (done) {
      setQuantities({});
      setSupplied((before) => before + done);
      emit('RefreshSteamInventoryNoti');
    }
    setOutcome({ result, hadDeposit });
  };
  /** The deposit at the cash desk. */
  const [paid, setPaid] = useState<Paid>();
  useEvent('paySupplyDeposit', (result) => {
    if (!paid) return;
    setPaid(undefined);
    finish(result, true);
  });

  const supply = useAction(async () => {
    const prepared = {
      FlowId: list.first?.FlowId ?? '',
      GameId,
      PurchaseInfos: rows
        .filter(({ Id }) => Number(quantities[Id]) > 0)
        .map(({ Id, UnitPrice, Bond }) => ({ PurchaseId: Id, UnitPrice, SupplyCount: Number(quantities[Id]), Bond })),
    };
    if (hasDeposit) {
      const payment = { type: CashDeskType.supplyMany, params: { ...prepared, SumBond: totals.deposit } };
      setPaid(payment);
      return getGotoCashDesk({ ...payment, money: toMoney(totals.deposit) });
    }
    const result = await callApi(supplyMany, {
      ...prepared,
      PayType: PayType.balance,
      PayScene: 4,
      SumBond: 0,
      CreateFrom: Platform.OS === 'android' ? 2 : 3,
    }).catch(ifUnanswered(() => Router.close(key)));
    return finish(result, false);
  });

  const leave = () => {
    emit('RefreshSteamInventoryNoti');
    Router.close(key);
  };
  const offers = useSupplyOffers(() => checkSteamLogin(), leave);

  const renderRow = (target: SupplyTarget, at: number) => (
    <SupplyRequestRow
      target={target}
      quantity={quantities[target.Id] ?? ''}
      rate={rate}
      held={held}
      isFirst={at === 0}
      isOpen={open === target.Id}
      onOpen={(isOpen) => setOpen(isOpen ? target.Id : undefined)}
      onChange={(typed) => {
        const count = checkNumberInput(typed);
        const capped = count && String(Math.min(Number(count), target.CurCount));
        if (Number(count) > target.CurCount) sayMost(target.CurCount);
        setQuantities((now) => ({ ...now, [target.Id]: capped }));
      }}
      onLeave={() => void (Number(quantities[target.Id] || 0) > held && sayMost(held))}
      onRemove={() => {
        setOpen(undefined);
        setQuantities((now) => ({ ...now, [target.Id]: '' }));
        list.edit(target.Id, null);
      }}
    />
  );

  return (
    <View style={{ flex: 1 }}>
      <PagedList
        list={list}
        idOf={idOf}
        hasFields
        header={
          rows.length ? (
            <AppText size={13} tone="sub" style={{ paddingHorizontal: space.l, paddingTop: space.m }}>
              {t('can_supply', { count: held })}
            </AppText>
          ) : null
        }
        contentStyle={{ paddingBottom: space.m }}
        empty={<CommonLoadingEmptyView title={t('no_buyer')} />}
        onScroll={() => void (open && setOpen(undefined))}
        renderRow={renderRow}
      />
      <BottomBar>
        <View style={{ flex: 1 }}>
          <AppText size="small" tone="light" style={tabularNums}>
            {`${t('supply_units')}${totals.units}`}
          </AppText>
          <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: space.xs }}>
            <AppText size="small" tone="light">
              {t('sy_totalprice')}
            </AppText>
            <Price
              amount={rate === undefined ? undefined : incomeOf(totals.gross, totals.fee)}
              size={isNarrow ? 16 : 20}
            />
          </View>
        </View>
        <PayButton
          paid={paid ?? {}}
          title={t('sy_supply')}
          height={40}
          isBusy={supply.isBusy}
          onPress={ask}
          style={{ minWidth: 110 }}
        />
      </BottomBar>

      <CommonAlert
        visible={question === 'protected'}
        title={t('wenxintishi')}
        message={t('protected_items')}
        sure={t('i_know')}
        sureClick={() => setQuestion('sure')}
        closeClick={closeQuestion}
      />
      {question === 'sure' && (
        <ConfirmSupplyAlert
          from="BatchSupply"
          count={totals.units}
          fee={totals.fee}
          price={totals.gross}
          overTime={config?.SendConfirmSupplyOfferTime}
          noDelivery={noDelivery}
          offers={totals.offers}
          preSellCount={totals.preSale}
          deposit={totals.deposit}
          askBuyUsers={totals.buyers}
          cancelClick={closeQuestion}
          sureClick={() => {
            closeQuestion();
            void supply.run();
          }}
        />
      )}
      {outcome && (
        <Outcome
          {...outcome}
          noDelivery={noDelivery}
          onClose={() => setOutcome(undefined)}
          onLeave={leave}
          onSend={(orderIds) => void offers.send(orderIds)}
        />
      )}
      {offers.dialogs}
    </View>
  );
}

interface OutcomeProps {
  result: SupplyResult;
  hadDeposit: boolean;
  noDelivery: number;
  onClose: () => void;
  onLeave: () => void;
  onSend: (orderIds: string[]) => void;
}

function Outcome({ result, hadDeposit, noDelivery, onClose, onLeave, onSend }: OutcomeProps) {
  const t = useTexts();
  const done = result.SuccessCount ?? 0;
  const toSend = result.NeedSendOfferOrder ?? [];
  const counts = {
    done,
    failed: result.FailCount ?? 0,
    later: result.PreSaleOrderIds?.length ?? 0,
    now: result.OrderIds?.length ?? 0,
  };
  const said = t(hadDeposit ? 'batch_result_pre_sale' : 'batch_result', counts);
  return (
    <CompleteSupplyAlert
      title={t(!done ? 'supply_failed' : toSend.length ? 'os_send_offer' : 'sy_supplysuccess')}
      msg={toSend.length ? `${said}\n\n${t('batch_result_send')}` : done ? said : t('supply_failed_tip')}
      noDelivery={noDelivery}
      sureBtnTitle={t(toSend.length ? 'os_send_offer' : 'i_know')}
      cancelClick={onClose}
      sureClick={() => {
        onClose();
        if (toSend.length) onSend(toSend);
        else if (done) onLeave();
      }}
    />
  );
}

interface SupplyRequestRowProps {
  target: SupplyTarget;
  quantity: string;
  /** What the platform keeps; unknown at first. */
  rate: number | undefined;
  held: number;
  isFirst: boolean;
  isOpen: boolean;
  onOpen: (isOpen: boolean) => void;
  onChange: (typed: string) => void;
  onLeave: () => void;
  onRemove: () => void;
}

/** A buyer, and how many of the items go there. */
function SupplyRequestRow(props: SupplyRequestRowProps) {
  const { target, quantity, rate, held, isFirst, isOpen, onOpen, onChange, onLeave, onRemove } = props;
  const colours = useColours();
  const t = useTexts();
  const [isByMouse] = useState(hasMouse);
  const { CurCount, UnitPrice } = target;
  const count = Number(quantity || 0);
  const gross = accMul(UnitPrice, count);
  const isOver = count > CurCount || count > held;
  return (
    <View style={styles.row}>
      <SwipeRow
        actions={[{ label: t('remove'), icon: Trash2, onPress: onRemove }]}
        buttonWidth={80}
        isOpen={isOpen}
        onChange={onOpen}
        showsHint={isFirst && !isByMouse}
      >
        <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
          <View style={styles.line}>
            <GoodsPicOnGradientLayer
              width={104}
              height={66}
              goodsPic={target.Icon}
              propertyList={target.Propertys}
              simplify
              qgCount={CurCount}
            />
            <View style={{ flex: 1, gap: 5 }}>
              <Price amount={UnitPrice} size={18} />
              <DemandTags request={target} />
              {target.IsBuyerSendOffer && (
                <AppText size="tiny" tone="sub">
                  {t('buyer_sends_offer')}
                </AppText>
              )}
              {target.IsSupportPreSale && (
                <AppText size="tiny" colour="#3B9F52">
                  {t('takes_pre_sale')}
                </AppText>
              )}
              <View style={{ flexDirection: 'row', alignItems: 'center', gap: 5 }}>
                <Avatar address={target.HeadImg} size={16} />
                <AppText size="small" tone="sub" numberOfLines={1} style={{ flexShrink: 1 }}>
                  {target.NickName}
                </AppText>
              </View>
            </View>
            {isByMouse && (
              <Touchable label={t('remove')} onPress={onRemove} style={styles.remove}>
                <Trash2 size={17} color={colours.LightGrayTitleColor} />
              </Touchable>
            )}
          </View>
          <View style={[styles.foot, { borderColor: colours.separatorColor }]}>
            <View style={{ flex: 1, gap: 3 }}>
              <AppText size="small" tone="light" style={tabularNums}>
                {`${t('buyer_takes', { count: CurCount })}   ${count}/${CurCount}`}
              </AppText>
              <AppText size="small" tone="light" style={tabularNums}>
                {t('expected_income')}
                <AppText size="small" tone="price">
                  {rate === undefined ? '--' : `${RMB}${toMoney(incomeOf(gross, feeOf(gross, rate)))}`}
                </AppText>
              </AppText>
            </View>
            <AppText size="small" tone="sub">
              {t('supply_input')}
            </AppText>
            <TextField
              value={quantity}
              onChangeText={onChange}
              onFocus={() => onOpen(false)}
              onBlur={onLeave}
              label={t('supply_input')}
              placeholder={t('please_type')}
              keyboardType="number-pad"
              align="center"
              hidesClear
              style={[{ width: 72, height: 40 }, isOver && { borderColor: CommonEB4B4B }]}
              inputStyle={{ paddingHorizontal: space.xs }}
            />
          </View>
        </View>
      </SwipeRow>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginHorizontal: space.m, marginTop: 10, borderRadius: corner.l, overflow: 'hidden' },
  card: { padding: space.m, gap: space.m },
  line: { flexDirection: 'row', gap: space.m },
  remove: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
  foot: { paddingTop: space.m, gap: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 0.5 },
});
