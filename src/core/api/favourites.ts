import { change, get, post } from '@/core/contract';

/** `GoodsType`: 1 on sale, 2 for rent, 3 a rent transfer. */
export const addFavourite = change(get<{ GoodsID: string; GoodsType: 1 | 2 | 3 }, unknown>('Customer/AddFavorite'));

/** By the numbers of the listings, or of the favourites. */
export const removeFavourites = change(post<string[], unknown>('Customer/RemoveFavoriteNew'));
