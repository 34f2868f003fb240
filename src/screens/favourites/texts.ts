export const favouritesTexts = {
  mine_goods_attention: ['关注的商品', 'Listings'],
  mine_goods_collect: ['收藏的饰品', 'Items'],
  mine_goods_invalid: ['该商品已失效', 'This listing no longer exists'],
  mine_rented: ['已出租', 'Rented out'],
  mine_sold: ['已售出', 'Sold'],
  favourite_transfer: ['过户', 'Take over'],
  favourite_rent: ['免押租', 'Rent'],
} as const;
