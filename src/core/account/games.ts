import type { GameInfo } from '@/core/api/games';

/** The selected game until the list of games has loaded. */
export const firstGame: GameInfo = {
  ID: '9ee1cb7268e444be94fb2bddd19834b2',
  ShortName: 'CS2',
  FullName: 'CS2',
  GameIcon: '/pictures/game/730.webp',
  CategoryID: '1',
  IsShowGoodDetails: 0,
  SteamGameID: '730',
  IsWebDelivery: 1,
  WebDescript:
    'Zel饰品交易平台为全球玩家提供专业的{游戏}饰品交易和租赁服务,各种优质低价的{类别}{品质}{外观}{小分类}{大分类}{搜索词}饰品交易|{游戏}交易平台,经济实惠有钱赚的饰品交易平台就来Zel！',
  WebKeyWords:
    ' {游戏}|{大分类}{小分类}{搜索词}{类别}{品质}{外观}{游戏}饰品交易, {游戏}{搜索词}饰品租赁, {游戏}低价饰品, {游戏}饰品磨损, {游戏}饰品检视,饰品交易平台,{搜索词}租赁',
  ListBackGroudImg: null,
};
