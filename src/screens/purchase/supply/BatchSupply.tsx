import { useState } from 'react';
import { View } from 'react-native';
import { BottomBar } from '@/components/layout/BottomBar';
import { useHeader } from '@/components/layout/useHeader';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { Price } from '@/components/text/Price';
import { sameId } from '@/core/helpers/sameId';
import { useGame } from '@/core/account/selectedGame';
import { PayType } from '@/core/api/payments';
import { toMoney } from '@/core/helpers/money';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { requestSource } from '@/core/settings';
import { useStored } from '@/core/store';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { checkSteamLogin } from '@/trade/orders/offer';
import { CashDeskType } from '@/trade/payment/payable';
import { PayButton } from '@/trade/payment/PayButton';
import { findSupplyTargets, getFeeConfig, supplyMany, type SupplyTarget } from '@/trade/supply/api';
import { ConfirmSupplyAlert } from './dialogs';
import { outcomeForMany } from './outcomes';
import { incomeOf, tooMany, totalsOf } from './rules';
import { SupplyRequestRow } from './SupplyRequestRow';
import { useSupply } from './useSupply';

const idOf = ({ Id }: SupplyTarget) => Id;

type Quantities = Readonly<Record<string, string>>;

/** Supplies several buyers with identical items. */
export default function BatchSupply() {
  const { purchaseInfo, stockInfo } = useParams('/BatchSupply');
  const page = usePage();
  const t = useTexts();
  const { isNarrow } = useScreen();
  useHeader({ title: purchaseInfo.GoodsName });
  const alias = `stock ${stockInfo.StockId}` as const;
  const GameId = useGame();
  const SteamId = useStored('STEAMINFO')?.SteamId || '-1';
  const SteamGroups = useStored('STEAMGROUP') ?? [];
  const [supplied, setSupplied] = useState(0);
  const held = Math.max(0, stockInfo.Items.length - supplied);

  const fees = useApiQuery(getFeeConfig, { steamGameId: GameId }, { fresh: true });
  const rate = fees.data && (fees.data.NeedSellerFeeRate ?? 0);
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

  const sayMost = (count: number) => ToastUtil.showText(t('at_most_supply', { count }));
  const supply = useSupply({
    describe: (end) => outcomeForMany(end, t),
    onSupplied: (done) => setSupplied((before) => before + done),
    clear: () => setQuantities({}),
    check: () => checkSteamLogin(),
    leave: page.close,
  });
  const send = () => {
    const body = {
      FlowId: list.first?.FlowId ?? '',
      GameId,
      PurchaseInfos: rows
        .filter(({ Id }) => Number(quantities[Id]) > 0)
        .map(({ Id, UnitPrice, Bond }) => ({
          PurchaseId: Id,
          UnitPrice,
          SupplyCount: Number(quantities[Id]),
          Bond,
        })),
    };
    if (hasDeposit)
      return supply.sendWithBond({
        type: CashDeskType.supplyMany,
        alias,
        body: { ...body, SumBond: totals.deposit },
        money: toMoney(totals.deposit),
      });
    const sent = { ...body, PayType: PayType.balance, PayScene: 4, SumBond: 0, CreateFrom: requestSource() } as const;
    return supply.send(
      (wayOut) => callApi(supplyMany, sent, wayOut),
      stockInfo.Items.map(({ AssetId }) => AssetId),
      totals.units,
    );
  };

  // Sends the prices that the seller sees, since a buyer may lower one in the meantime.
  const start = async () => {
    if (!totals.units) return ToastUtil.showText(t('type_supply_count'));
    const most = tooMany(rows, quantities, held);
    if (most !== undefined) return sayMost(most);
    if (rate === undefined) {
      void fees.refresh();
      return ToastUtil.showText(t('fee_unknown'));
    }
    const protection = { title: t('wenxintishi'), message: t('protected_items'), sure: t('i_know') };
    if (hasDeposit && !(await page.tell(protection))) return undefined;
    const isSure = await page.ask((answer) => (
      <ConfirmSupplyAlert
        from="BatchSupply"
        count={totals.units}
        fee={totals.fee}
        price={totals.gross}
        overTime={supply.minutes}
        noDelivery={supply.misses}
        offers={totals.units - totals.preSale}
        preSellCount={totals.preSale}
        deposit={totals.deposit}
        askBuyUsers={totals.buyers}
        onDone={answer}
      />
    ));
    return isSure ? send() : undefined;
  };

  const renderRow = (target: SupplyTarget, at: number) => (
    <SupplyRequestRow
      key={target.Id}
      target={target}
      quantity={quantities[target.Id] ?? ''}
      rate={rate}
      held={held}
      isFirst={at === 0}
      isOpen={sameId(open, target.Id)}
      onOpen={(isOpen) => setOpen(isOpen ? target.Id : undefined)}
      onChange={(typed) => {
        const count = checkDecimalInput(typed, 0);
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
        empty={t('no_buyer')}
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
          purpose={{ alias }}
          title={t('sy_supply')}
          height={40}
          isBusy={supply.isBusy}
          onPress={() => void start()}
          style={{ minWidth: 110 }}
        />
      </BottomBar>

      {supply.dialog}
    </View>
  );
}
