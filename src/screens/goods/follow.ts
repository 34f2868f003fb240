import { sameId } from '@/core/helpers/sameId';
import { addFavourite, getFavourites, removeFavourites } from '@/core/api/favourites';
import { callApi } from '@/core/net/callApi';
import { noRows } from '@/core/net/record';
import type { Goods } from './useGoods';

/** The server's number for the kind of listing: 1 sale, 2 rent, 3 rent transfer. */
export const goodsTypeOf = ({ isTransfer, side }: Pick<Goods, 'isTransfer' | 'side'>) =>
  isTransfer ? 3 : side === 'buy' ? 1 : 2;

/** The id of the favourite for this listing. Only this id can remove it. */
async function favouriteIdOf({ num, game }: Goods): Promise<string | undefined> {
  for (let PageIndex = 1, seen = 0; ; PageIndex += 1) {
    const page = (await callApi(getFavourites, { PageIndex, PageSize: 20, gameId: game })) ?? noRows;
    const rows = page.PageResult ?? [];
    const found = rows.find(({ GoodsId }) => sameId(GoodsId, num));
    if (found) return found.FavoriteId;
    seen += rows.length;
    if (!rows.length || seen >= page.TotalRecord) return undefined;
  }
}

export async function follow(goods: Goods, isOn: boolean): Promise<void> {
  if (isOn) return void (await callApi(addFavourite, { GoodsID: goods.num, GoodsType: goodsTypeOf(goods) }));
  const id = await favouriteIdOf(goods);
  if (id) await callApi(removeFavourites, [id]);
}
