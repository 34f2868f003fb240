import type { Name } from '../world/terms';
import { withdrawalTakes as takes } from './promises';

/** The platform's notices. `days`: how long ago. Paragraphs may hold simple markup. */
interface NoticeText {
  /** 1 home, 2 purchase requests that the stock fits, 3 the Sell tab. */
  channel: 1 | 2 | 3;
  days: number;
  title: Name;
  text: readonly Name[];
}

export const noticeTexts: readonly NoticeText[] = [
  {
    channel: 1,
    days: 0.4,
    title: ['0 CD 专区上线：冷却中的饰品也能先订下来', 'New: reserve items that are still in cool-down'],
    text: [
      [
        '刚换手的饰品要等几天才能再次交易。现在不用干等了：在 0 CD 专区付款后，饰品就为您留着，冷却一结束卖家便会发货。',
        'An item that has just changed hands can’t be traded for some days. You no longer have to watch and wait: pay in the 0 CD zone, and the item is yours to receive as soon as its cool-down ends.',
      ],
      [
        '<strong>您的钱有保障。</strong>卖家须先交保证金。若卖家未按时发货，货款原路退回，保证金归您所有。',
        '<strong>Your money is safe.</strong> The seller puts down a bond first. If the item doesn’t arrive in time, you get your payment back, and the bond on top.',
      ],
      [
        '入口：首页“0 CD 专区”，或在任一饰品页切换到“预售”。',
        'Find it on the home page, or under “Pre-sale” on any item’s page.',
      ],
    ],
  },
  {
    channel: 1,
    days: 1.6,
    title: ['客服不会私下加您好友，请认准应用内对话', 'Our support never adds you as a friend'],
    text: [
      [
        '近期有人冒充平台客服，以“账号异常”“误举报”为由添加 Steam 好友，要求转移饰品“验证”。<strong>这是诈骗。</strong>',
        'People are posing as our support team. They add you on Steam, speak of a “false report”, and ask you to move your items for “verification”. <strong>It is a scam.</strong>',
      ],
      ['请记住三件事：', 'Three things to remember:'],
      [
        '<ul><li>我们只在应用内“我的 › 联系客服”与您对话；</li><li>我们从不索要密码、验证码或令牌；</li><li>验证账号从不需要转移饰品。</li></ul>',
        '<ul><li>We talk to you in the app only, under “Me › Support”.</li><li>We never ask for passwords, codes or your Steam Guard.</li><li>No check ever needs you to hand over items.</li></ul>',
      ],
      [
        '如已转出饰品，请立即联系客服并保留聊天记录。',
        'If you have already sent something, contact us at once and keep the conversation.',
      ],
    ],
  },
  {
    channel: 1,
    days: 3.2,
    title: ['周二 04:00–06:00 例行维护，期间无法发货', 'Maintenance on Tuesday, 04:00 to 06:00'],
    text: [
      [
        '每周二凌晨 Steam 会进行维护，交易报价可能延迟或失败。为避免订单超时，维护期间我们会暂停发货计时。',
        'Steam maintains its servers in the early hours of Tuesday (Beijing time), and trade offers may be late or fail. So that no order runs out meanwhile, we stop the clock for deliveries.',
      ],
      [
        '浏览、付款和上架不受影响。维护结束后，待发货的订单会自动继续。',
        'You can browse, pay and list as usual. Open orders go on automatically afterwards.',
      ],
    ],
  },
  {
    channel: 1,
    days: 6,
    title: ['一篇读懂磨损：0.06 和 0.08 差在哪', 'Wear explained: what separates 0.06 from 0.08'],
    text: [
      [
        '每把武器都有一个 0 到 1 的磨损值，出现时就已确定，永远不会变。它决定了外观等级：',
        'Every weapon has a wear between 0 and 1. It is set when the item drops, and never changes. It decides the exterior:',
      ],
      [
        '<table><tr><td>崭新出厂</td><td>0.00 – 0.07</td></tr><tr><td>略有磨损</td><td>0.07 – 0.15</td></tr><tr><td>久经沙场</td><td>0.15 – 0.38</td></tr><tr><td>破损不堪</td><td>0.38 – 0.45</td></tr><tr><td>战痕累累</td><td>0.45 – 1.00</td></tr></table>',
        '<table><tr><td>Factory New</td><td>0.00 – 0.07</td></tr><tr><td>Minimal Wear</td><td>0.07 – 0.15</td></tr><tr><td>Field-Tested</td><td>0.15 – 0.38</td></tr><tr><td>Well-Worn</td><td>0.38 – 0.45</td></tr><tr><td>Battle-Scarred</td><td>0.45 – 1.00</td></tr></table>',
      ],
      [
        '0.069 与 0.071 几乎看不出差别，价格却可能差一大截。想省钱，就找等级线附近的饰品：刚过线的“略有磨损”往往最划算。',
        'Nobody can tell 0.069 from 0.071 by eye, yet the price may differ a lot. To save money, look just beyond a border: the cleanest Minimal Wear is often the best buy.',
      ],
    ],
  },
  {
    channel: 1,
    days: 9,
    title: ['租赁押金可减免了，信用越好免得越多', 'Rent with less deposit, or none at all'],
    text: [
      [
        '完成实名认证并开通信用免押后，符合条件的饰品可以免押金租用。额度根据您的履约记录每周更新。',
        'Once your identity is confirmed, your record as a renter counts: items within your limit need no deposit. The limit is worked out anew every week.',
      ],
      [
        '按时归还会提高额度；逾期会暂停免押资格，并影响之后的租赁。',
        'Returning on time raises it. Being late suspends it, and makes later rentals harder.',
      ],
    ],
  },
  {
    channel: 1,
    days: 13,
    title: ['新功能“租赁过户”：租约中的饰品也能转手', 'Lease transfer: sell an item while it is rented out'],
    text: [
      [
        '饰品租出去了，却急着用钱？现在可以连同租约一起转让。买家付款后成为新的出租人，剩余租金归买家所有。',
        'Your item is rented out, and you need the money now? Sell it together with its lease. The buyer becomes the new owner at once, and earns what is left of the rent.',
      ],
      [
        '对买家来说，这常常意味着更低的价格和一份现成的收益。',
        'For buyers this often means a lower price, and an income from the first day.',
      ],
    ],
  },
  {
    channel: 1,
    days: 19,
    title: ['提现多久到账', 'How long a withdrawal takes'],
    text: [
      [
        `${takes[0]}，节假日也一样。单笔最多提现 5 万元。`,
        `${takes[1]}, on holidays, too. You can withdraw up to ¥50,000 at a time.`,
      ],
      [
        '如超时未到账，请先核对收款账户姓名与实名信息是否一致。',
        'Still waiting? Check first whether the account is in the name that you were verified with.',
      ],
    ],
  },
  {
    channel: 1,
    days: 26,
    title: ['三分钟自查：您的 Steam API Key 安全吗', 'A three-minute check of your Steam API key'],
    text: [
      [
        '盗号者拿到 API Key 后，会在您确认报价的瞬间取消原报价，并以相同头像的机器人重新发起。',
        'Someone who holds your API key can cancel an offer at the very moment you confirm it, and send you the same one from a bot with the same picture.',
      ],
      [
        '<ul><li>打开 Steam 的“Web API 密钥”页面；</li><li>如有不是您创建的密钥，立即撤销；</li><li>修改密码，并在所有设备上退出登录。</li></ul>',
        '<ul><li>Open “Web API Key” on Steam.</li><li>Revoke any key that you didn’t make yourself.</li><li>Change your password, and sign out on all devices.</li></ul>',
      ],
      [
        '确认报价前，请核对对方的注册日期和等级，而不只是头像和昵称。',
        'Before you confirm an offer, compare the other account’s age and level, not just its name and picture.',
      ],
    ],
  },
  {
    channel: 1,
    days: 33,
    title: ['Dota 2 专区上新：按英雄找饰品更方便', 'Dota 2: find items by hero'],
    text: [
      [
        '筛选里新增了英雄分类，力量、敏捷、智力和全才英雄一目了然。镶嵌宝石的饰品现在会直接显示宝石图标。',
        'The filter now lists every hero by attribute. Items with gems show them right on their picture.',
      ],
      [
        '点击首页右上角的游戏图标即可切换到 Dota 2。',
        'Tap the game’s icon at the top right of the home page to switch to Dota 2.',
      ],
    ],
  },
  {
    channel: 1,
    days: 41,
    title: ['“安心购”与“保障退货”有什么不同', 'Safe buy and return guarantee: which is which'],
    text: [
      [
        '<strong>安心购：</strong>如饰品在交易保护期内被卖家撤回，平台全额赔付。',
        '<strong>Safe buy:</strong> if the seller takes the item back during Steam’s trade protection, we refund you in full.',
      ],
      [
        '<strong>保障退货：</strong>收到的饰品与描述不符时，可在 24 小时内申请退货。',
        '<strong>Return guarantee:</strong> if the item isn’t what was described, you have 24 hours to send it back.',
      ],
      [
        '在市场的筛选中选择“交易保障”，即可只看带有保障的饰品。',
        'Choose “Protection” in the market’s filter to see only what is covered.',
      ],
    ],
  },
  {
    channel: 2,
    days: 2,
    title: ['“秒出货”怎么用：有人正在求购您的饰品', 'Sell at once: somebody already wants your item'],
    text: [
      [
        '这里列出了您库存中有人求购的饰品。选择一件并确认，买家的货款已经托管在平台，发货后即可到账。',
        'These are the items in your inventory that somebody has asked for. Pick one and confirm: the buyer’s money is with us already, and yours once the item is delivered.',
      ],
      [
        '求购价通常略低于市场最低价，换来的是不用等待。',
        'You get a little less than the lowest market price, and don’t have to wait.',
      ],
    ],
  },
  {
    channel: 2,
    days: 12,
    title: ['库存没有更新？先检查 Steam 隐私设置', 'Inventory out of date? Check your Steam privacy'],
    text: [
      [
        '请在 Steam 的隐私设置中将“库存”设为公开，然后下拉刷新。Steam 繁忙时，更新可能需要几分钟。',
        'Set “Inventory” to public in your Steam privacy settings, then pull down to refresh. While Steam is busy it may take some minutes.',
      ],
    ],
  },
  {
    channel: 3,
    days: 1,
    title: ['12 小时内未发货，订单将自动取消', 'Deliver within 12 hours, or the order is cancelled'],
    text: [
      [
        '买家付款后请在 12 小时内发送报价。超时订单会自动取消并退款给买家，一周内累计三次将暂停上架 24 小时。',
        'Send the trade offer within 12 hours of the payment. After that the buyer gets the money back. Three times in one week pause your shop for a day.',
      ],
      [
        '出门在外？打开“自动发货”，有订单时应用会替您发出报价。',
        'Away from your phone? Turn on automatic delivery, and the app sends the offer for you.',
      ],
    ],
  },
  {
    channel: 3,
    days: 8,
    title: ['定价小贴士：跟着最低价走，不如看成交价', 'Price by what sells, not by what is asked'],
    text: [
      [
        '最低在售价不等于成交价。在饰品页的“成交记录”里，可以看到相近磨损的饰品最近卖了多少。',
        'The lowest asking price isn’t what people pay. An item’s trade records show what pieces of similar wear have really sold for.',
      ],
      [
        '低磨损、特殊图案或带有热门印花的饰品，值得单独定价。',
        'Low wear, rare patterns and sought-after stickers deserve a price of their own.',
      ],
    ],
  },
  {
    channel: 1,
    days: 47,
    title: ['免租次数怎么来，怎么用', 'Rent-free chances: how to get and use them'],
    text: [
      [
        '每周一 0 点发放新的免租次数。每次可免租金租用一件饰品 8 天，只需缴纳押金或使用免押额度。',
        'You get new ones every Monday at 0:00. Each lets you rent an item for 8 days without rent: all it takes is the deposit, or your credit.',
      ],
      [
        '没有收到饰品？订单取消后，次数会退还给您。',
        'The item didn’t arrive? Once the order is cancelled, you get your chance back.',
      ],
    ],
  },
];
