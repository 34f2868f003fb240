import { CS2 } from '@/core/account/selectedGame';
import { getCheckMoreSteamInfo } from '@/core/account/steamAccounts';
import { hasId } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import type { ShelvingParams } from '@/trade/stock/shelving';
import { findStockForFurnace } from '../fill/api';

/** Opens the screen for selling with those of the owner's items that the furnace needs, so that other users can buy them as materials. */
export async function listForFurnace(
  page: OpenPage,
  FurnaceId: string,
  assetIds: readonly string[],
  SteamId?: string,
): Promise<void> {
  const found = await ToastUtil.showLoading(
    callApi(findStockForFurnace, { SteamGameId: CS2, FurnaceId, SteamId, PageIndex: 1, PageSize: 100 }),
  );
  const data = (found?.PageResult ?? []).filter(({ AssetId }) => hasId(assetIds, AssetId));
  if (!data.length) return ToastUtil.showText(t('furnace_no_stock'));
  await ToastUtil.showLoading(
    getCheckMoreSteamInfo('102', [1, 2, 3, 4], [...new Set(data.map((item) => item.SteamId))]),
  );
  page.push('/RentAndSaleListView', { data, editPrice: false, from: '库存' } satisfies ShelvingParams);
}
