import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { BottomBar } from '@/components/layout/BottomBar';
import { PagedList } from '@/components/lists/PagedList';
import { TipStrip } from '@/components/text/TipStrip';
import { usePurchaseFund } from '@/core/account/fund';
import { getFundLimits } from '@/core/api/payments';
import { stopPurchase } from '@/core/api/purchases';
import { accAdd, accSub, compareMoney, toMoney } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction, useRowAction } from '@/core/net/actions';
import { usePagedList } from '@/core/net/pagedList';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { CashDeskType } from '@/trade/payment/payable';
import { getGotoCashDesk } from '@/trade/payment/shortcuts';
import { checkPublishing, type PublishCheck, type RequestOfItem } from './api';
import { FundBand } from './FundBand';
import { openRecharge } from './openRecharge';
import { askFund } from './publish/publishing';
import type { AskedItem } from './publish/params';
import { RequestRow } from './requests/RequestRow';
import { canEdit, needsRecharge } from './requests/rules';

/** The parameters of "/PublishedPurchaseList". */
export interface PublishedPurchaseParams {
  skuInfo: AskedItem;
  /** The user's present requests for the item type. */
  info: PublishCheck;
}

const idOf = ({ Id }: RequestOfItem) => Id;
/** The highest balance that the fund can have, in yuan. */
const MOST = 9999999;

/** The user's requests for one item type, before another one is published. */
export default function PublishedPurchaseList() {
  const page = usePage();
  const { skuInfo, info } = useParams('/PublishedPurchaseList');
  const t = useTexts();
  const fund = usePurchaseFund();
  const balance = fund.data?.Remaining;

  const PresettingGoodsId = info.PurchaseList?.[0]?.PresettingGoodsId || skuInfo.PresettingGoodsId;
  const list = usePagedList<{ PresettingGoodsId: string }, PublishCheck, RequestOfItem>(
    checkPublishing,
    { PresettingGoodsId },
    {
      idOf,
      // The server sends the whole list at once.
      pageSize: Infinity,
      paging: () => ({}),
      rowsOf: (check) => check?.PurchaseList,
    },
  );
  const { TopMessage, IsShowAddCredit, CanPurchase } = list.first ?? info;
  const rows = list.first ? list.rows : (info.PurchaseList ?? []);

  const stop = useRowAction(async (Id, name: string) => {
    if (!(await page.ask({ title: t('ask_stop_alert_title', { name }), sure: t('ask_stop') }))) return;
    await ToastUtil.showLoading(callApi(stopPurchase, { Id }));
    list.edit(Id, null);
  });

  /** Recharges the fund up to the highest price among the requests. */
  const deposit = useAction(async () => {
    const [held, limits] = await Promise.all([askFund(), callApi(getFundLimits)]);
    const highest = rows
      .filter(({ IsFreePurchase }) => !IsFreePurchase)
      .reduce((top, { UnitPrice }) => Math.max(top, UnitPrice), 0);
    const amount = accSub(highest, held);
    const { MinMoney, MaxMoney } = limits;
    if (compareMoney(amount, MaxMoney) > 0)
      return ToastUtil.showText(t('wallet_recharge_max_toast', { price: toMoney(MaxMoney) }));
    if (compareMoney(amount, MinMoney) < 0)
      return ToastUtil.showText(t('wallet_recharge_min_toast', { price: toMoney(MinMoney) }));
    if (compareMoney(amount, 0) === 0) return ToastUtil.showText(t('wallet_recharge_0_toast'));
    if (accAdd(held, amount) > MOST)
      return ToastUtil.showText(t('wallet_ask_recharge_max_toast', { price: toMoney(MOST) }));
    return getGotoCashDesk(page, { type: CashDeskType.fund, money: toMoney(amount) });
  });

  const edit = (request: RequestOfItem) => {
    if (!canEdit(request)) return ToastUtil.showText(t('free_pay_no_edit'));
    return page.push('/PublishAskBuyDetails', { skuInfo: request, type: '修改' });
  };
  const renderRow = (request: RequestOfItem) => (
    <RequestRow
      opens="buy"
      request={request}
      buttons={[
        { title: t('ask_zhongzhi'), onPress: () => void stop.run(request.Id, request.GoodsName ?? '') },
        { title: t('xiugai'), isMain: true, onPress: () => edit(request) },
        ...(needsRecharge(request, balance)
          ? [
              {
                title: t('ask_go_recharge'),
                isMain: true,
                onPress: () => openRecharge(accSub(request.UnitPrice, balance)),
              },
            ]
          : []),
      ]}
    />
  );
  return (
    <View style={{ flex: 1 }}>
      <FundBand balance={balance} />
      {!!TopMessage && <TipStrip>{TopMessage}</TipStrip>}
      <PagedList
        list={{
          ...list,
          rows,
          isLoading: list.isLoading && !rows.length,
          failure: rows.length ? undefined : list.failure,
        }}
        idOf={idOf}
        contentStyle={{ paddingBottom: space.m }}
        renderRow={renderRow}
      />
      <BottomBar>
        {IsShowAddCredit && (
          <Button
            title={t('syt_go_to_deposit')}
            isMain={false}
            isBusy={deposit.isBusy}
            onPress={() => void deposit.run()}
            style={{ flex: 1 }}
          />
        )}
        <Button
          title={t('ask_publish')}
          isDisabled={!CanPurchase}
          onPress={() => page.push('/PublishAskBuyDetails', { skuInfo, type: '发布' })}
          style={IsShowAddCredit && { flex: 1 }}
        />
      </BottomBar>
    </View>
  );
}
