import type { Texts } from '@/core/i18n/texts';

export const goodsTexts = {
  sy_3d_inspect_title: ['3D检视', '3D inspection'],

  // the header
  follow_listing: ['关注', 'Add to favourites'],
  unfollow_listing: ['取消关注', 'Remove from favourites'],
  favourite_added: ['关注成功，该商品降价后自动通知您', 'Added. We’ll tell you when the price drops.'],
  more: ['更多', 'More'],
  sy_productdescillegal: ['商品描述违规', 'The description breaks the rules'],
  sy_productnameillegal: ['商品名称违规', 'The name breaks the rules'],
  sy_reportsubmitted: ['举报已提交', 'Thank you. Your report is on its way.'],
  listing_gone: ['该饰品已下架或已售出', 'This item has been sold or taken off sale'],
  own_gone: ['该饰品不在出售或出租中', 'This item isn’t on offer now'],
  see_others: ['看看其他在售', 'See other offers'],
  page_before: ['上一件', 'Previous item'],
  page_after: ['下一件', 'Next item'],

  // the bar
  os_send: ['赠送', 'Gift'],
  os_counter_offer: ['还价', 'Offer'],
  talk_price: ['议价', 'Talk to the seller'],
  sale_share_url: ['分享链接', 'Copy link'],
  rent_free: ['免租金', 'Rent free'],
  transfer: ['过户', 'Take over'],
  transfer_for: ['过户', 'Transfer'],
  os_in_rental: ['租赁中', 'Rented out'],

  // pictures
  sy_jianshi: ['检视', ' view'],
  youxineijianshi: ['游戏内检视', 'In game'],
  in_hand: ['手持视角', 'In hand'],
  in_hand_waiting: ['手持视角解析中', 'Taking it…'],
  both_sides: ['正面视角', 'Both sides'],
  sy_inspecting: ['检视中', 'Inspecting'],
  sy_retryinspect: ['重新检视', 'Inspect again'],
  sy_inspectingpleasewait: ['正在检视，请稍候', 'Inspecting. The pictures will be here soon.'],
  inspection_late: ['检视时间较长，请稍后再试', 'The inspection takes too long. Please try again later.'],
  front_side: ['正面', 'Front side'],
  back_side: ['背面', 'Back side'],
  code_qr: ['二维码', 'QR code'],
  sy_big_image_barcode: ['条形码', 'Barcode'],
  save_picture: ['保存图片', 'Save picture'],
  watch_film: ['播放视频', 'Play the film'],

  // in the game
  title_game_watch: ['游戏内检视', 'Inspect in the game'],
  play_time_left: ['剩余时间：', 'Time left: '],
  turn_to_landscape: ['横屏', 'Landscape'],
  turn_to_portrait: ['竖屏', 'Portrait'],
  sy_surefinishinspect: ['确定结束检视吗？', 'End the inspection?'],
  sy_surefinish: ['结束', 'End'],
  sy_toomanyinspect: ['当前检视人数过多，请稍后再试', 'Too many inspections at the moment. Please try again later.'],
  sy_neterrorpleatretry: ['网络错误，请重试', 'Network error. Please try again.'],
  sy_nomoreinspecttime: ['检视时间已用完', 'The inspection time is used up'],

  // facts
  cool_down_left: ['冷却时间：', 'Cool-down: '],
  pre_rent_item: ['预租饰品 ', 'Delivery in '],
  can_be_delivered: [' 可发货', ''],
  sy_paintindex: ['皮肤编号', 'Paint index'],
  charm_series: ['挂件系列', 'Charm series'],
  charm_template: ['挂件模板', 'Charm template'],
  sy_sellerdesc: ['卖家描述', 'The seller says'],
  sy_productdeposit: ['押金', 'Deposit'],
  sy_rentmaxday: ['最长可租', 'up to '],
  sy_belongaccount: ['所属账号', 'Account'],
  add_remark: ['添加备注', 'Add a remark'],
  name_copied: ['名称已复制', 'Name copied'],

  // what is on the item
  sy_includedstickers: ['已贴印花', 'Stickers'],
  sy_refreshstickers: ['刷新印花', 'Refresh'],
  sy_includedpatches: ['已贴布章', 'Patches'],
  sy_refreshpatches: ['刷新布章', 'Refresh'],
  sy_includebaoshi: ['镶嵌宝石', 'Gems'],
  sy_refreshbaoshi: ['刷新宝石', 'Refresh'],
  fetching: ['获取中', 'Loading'],
  sy_stickerwear: ['印花完好度', 'Condition'],
  sy_includedpendant: ['已挂挂件', 'Charm'],
  charm_with_template: ['{{name}}（挂件模板：{{pattern}}）', '{{name}} (template {{pattern}})'],
  properties: ['饰品属性', 'Properties'],

  // the seller
  sy_sellerdelivery: ['卖家发货', 'Delivery'],
  sy_last7day: ['近7日数据', 'Last 7 days'],
  weifahuocishu: ['未发货次数', 'Not delivered'],
  delivery_explained: [
    '数据为该卖家近7日的发货表现：成功率为按时发出报价的订单占比，发货时间为从付款到发出报价的平均用时。',
    'How this seller has delivered in the last seven days: the share of orders whose trade offer was sent in time, and how long that took on average after the payment.',
  ],
  sublet_first: [
    '支持转租：租期内可将饰品转租给他人，前{{count}}天转租免服务费。',
    'You may sublet this item during your lease, without a service fee for the first {{count}} d.',
  ],
  sublet_second: [
    '支持转租：租期内可将饰品转租给他人，租金归您所有。',
    'You may sublet this item during your lease, and keep the rent.',
  ],
} satisfies Texts;
