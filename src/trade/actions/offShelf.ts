import { takeOffSale, takeTransfersOff } from '@/core/api/listingJobs';
import { getRentListing, getSaleListing } from '@/core/api/market';
import { callApi, Failure } from '@/core/net/callApi';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { followJob } from './job';
import { numberOf, type ListingRecord, type Side } from '@/trade/listings/listing';

/** Why the listing is still on sale; `undefined` when it is off. */
type Outcome = string | undefined;

/** Looks at the listing itself, when the job's result is unknown. */
async function askListing(goodsNum: string, side: Side): Promise<Outcome> {
  try {
    const { Total } = await callApi(side === 'rent' ? getRentListing : getSaleListing, { goodsNum }, { quiet: true });
    return Total === 0 ? undefined : t('off_shelf_unknown');
  } catch (error) {
    return error instanceof Failure && error.is(3002) ? undefined : t('off_shelf_unknown');
  }
}

async function takeOff(listing: ListingRecord, side: Side, isTransfer: boolean): Promise<Outcome> {
  const num = numberOf(listing, side);
  const stockId = String(listing.StockId ?? '');
  if (isTransfer) return (await callApi(takeTransfersOff, [num])) === true ? undefined : t('off_shelf_failed');
  const begun = await callApi(takeOffSale, side === 'rent' ? { GoodsNums: [num] } : { StockIds: [stockId] });
  const end = await followJob(begun, { waiting: 'off_shelf_waiting', progress: 'off_shelf_progress' });
  const result = end?.Results?.find(({ StockId }) => String(StockId) === stockId);
  if (!result) return askListing(num, side);
  return result.Success ? undefined : result.Error || t('off_shelf_failed');
}

/**
 * Takes an own listing off sale. The platform may need a while: meanwhile the user can go on, and leave the screen.
 * Resolves with whether it is off. In either case the listing's open pages reload.
 */
export async function takeListingOff(
  listing: ListingRecord,
  { side = 'buy', isTransfer = false }: { side?: Side; isTransfer?: boolean } = {},
): Promise<boolean> {
  const num = numberOf(listing, side);
  const trouble = await takeOff(listing, side, isTransfer);
  ToastUtil.showText(trouble ?? t('sale_off_shelf_success'));
  if (!trouble) {
    emit('SellSelectBottomChangeNoti', {});
    emit('SoldOutSuccessNoti', num);
  }
  emit('BackToGoodsDetail', num);
  return !trouble;
}
