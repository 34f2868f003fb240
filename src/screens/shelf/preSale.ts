import { sameId } from '@/core/helpers/sameId';
import { stored } from '@/core/store';
import { callApi, isUnanswered } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { publishPreSales, publishRents, type PublishGoodsResult } from '@/trade/shelf/api';
import { countItems } from '@/trade/shelf/item';
import { sumDeposits } from '@/trade/shelf/pricing';
import { finish, finishJob, finishUnknown, jobTexts, runOlderJob, type Publishing } from '@/trade/shelf/publish';
import { preSaleAssets, rentAssets } from '@/trade/shelf/terms';

/** The accounts to search for the items. Existing listings are searched in all accounts. */
const ownerOf = (editPrice: boolean) => ({
  SteamId: editPrice ? '-1' : String(stored.get('STEAMINFO')?.SteamId ?? '-1'),
  SteamGroups: editPrice ? [] : (stored.get('STEAMGROUP') ?? []),
  PublishType: editPrice ? (2 as const) : (1 as const),
});

/** The listings in the response, grouped by item. */
const resultsOf = (listings: readonly PublishGoodsResult[]) =>
  [...new Set(listings.map(({ StockId }) => String(StockId)))].map((StockId) => ({
    StockId,
    Success: true,
    Items: listings.filter((each) => sameId(each.StockId, StockId)),
  }));

/** Sends the request. If the server turns it into a job, waits for the job; otherwise `read` handles the response. */
async function send<Read>(
  publishing: Publishing,
  call: () => Promise<Read>,
  read: (response: Read) => void | Promise<void>,
): Promise<void> {
  try {
    const result = await ToastUtil.showLoading(runOlderJob(call, jobTexts(publishing.editPrice)));
    if ('response' in result) await read(result.response);
    else await finishJob(result.end, publishing);
  } catch (error) {
    if (isUnanswered(error)) await finishUnknown(publishing);
    throw error;
  }
}

/** Puts the rows on pre-sale, or edits their prices. The purchase fund pays the bonds. */
export function publishPreGoods(publishing: Publishing): Promise<void> {
  const { rows, editPrice } = publishing;
  const owner = ownerOf(editPrice);
  const sent = {
    ...owner,
    // This request wants a number, the other one a text.
    SteamId: editPrice ? -1 : owner.SteamId,
    PayScene: 4 as const,
    SumDeposit: sumDeposits(rows),
    Assets: preSaleAssets(rows),
    PayType: 8,
  };
  return send(
    publishing,
    () => callApi(publishPreSales, sent),
    () => finish({ done: countItems(rows), failed: 0 }, publishing),
  );
}

/** Puts the rows up for rent, or edits their rents. */
export function publishRentGoods(publishing: Publishing): Promise<void> {
  const { rows, editPrice, longRentDay } = publishing;
  return send(
    publishing,
    () => callApi(publishRents, { ...ownerOf(editPrice), Assets: rentAssets(rows, longRentDay) }),
    (listings) => {
      if (!listings) return ToastUtil.showText(t(editPrice ? 'kc_change_money_fail' : 'kc_available_fail'));
      // Without listings in the response, the items' current terms show whether the request has worked.
      if (!Array.isArray(listings) || !listings.length) return finishJob({}, publishing);
      return finish({ done: countItems(rows), failed: 0 }, publishing, resultsOf(listings));
    },
  );
}
