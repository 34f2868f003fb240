import type { ArticleText } from './types';

export const guides: readonly ArticleText[] = [
  {
    no: 55,
    title: ['开箱规则', 'How cases are opened'],
    text: [
      `- 选择一位箱主的武器箱和数量，付款后自动排队。
- 箱主按顺序开箱，您可以在订单中看到进度。
- 开出的饰品先放进“展柜”，提取后由箱主发到您的Steam账号。
- 结果以Steam记录为准，平台和箱主都不能更改。
- 箱主未按时发货的饰品，开箱款自动退还。
开箱结果是随机的，请量力而行。`,
      `- Choose a case owner, the case and how many you want. After payment you are in the queue.
- The cases are opened one after the other. Your order shows how far it is.
- What was inside goes to your cabinet first. From there you have it sent to your Steam account.
- What Steam records is the result. Neither we nor the owner can change it.
- If an item isn’t sent in time, you get your money for it back.
What is in a case is chance. Spend only what you can do without.`,
    ],
  },
  {
    no: 106,
    title: ['关于我们', 'About us'],
    text: [
      `Tavrolin由一群CS2和Dota 2玩家创建。我们买过贵得离谱的皮肤，也遇到过不发货的卖家，所以想做一个让人放心的市场。
# 我们相信
- 价格应该透明：每件饰品都能看到成交记录和走势。
- 钱应该安全：饰品到您手里之前，货款不会给卖家。
- 规则应该一致：买家、卖家、租客，适用同样的标准。
# 联系我们
在“我的 › 联系客服”中与我们对话，每天09:00至24:00在线。`,
      `Tavrolin was started by people who play CS2 and Dota 2. We have paid far too much for skins, and waited for sellers who never delivered. So we built the market that we had been missing.
# What we believe
- Prices should be open: for every item you see what others have paid.
- Money should be safe: the seller gets it when the item is yours.
- Rules should be the same for everybody, whether they buy, sell or rent.
# Talk to us
Under “Me › Support”, every day from 9 am to midnight, Beijing time.`,
    ],
  },
  {
    no: 107,
    title: ['汰换入门', 'Trade-ups explained'],
    text: [
      `汰换合同用10件同品质的饰品，换1件高一级品质的饰品。
# 结果怎么算
- 每件材料所属的收藏品，决定可能开出哪些产物。
- 产物的磨损由材料的平均磨损决定。
- StatTrak™材料只能换出StatTrak™产物。
# 在这里可以做什么
- 从库存、市场或自定义中挑选材料，立即看到每种产物的概率和价值。
- 保存配方，或者发布到广场与大家讨论。
- 汰换诊断会统计您最近的汰换，告诉您花了多少、得到多少。
模拟结果是概率，不是承诺。`,
      `A trade-up contract turns ten items of one rarity into one item of the next.
# What comes out
- The collections of your ten items decide what you can get.
- Their average wear decides the wear of the result.
- StatTrak™ items only lead to StatTrak™ items.
# What you can do here
- Choose items from your inventory, from the market or made up, and see every outcome with its chance and value.
- Save the formula, or make it public.
- The diagnosis adds up your latest trade-ups: what they cost, and what they brought.
A simulation tells chances. It promises nothing.`,
    ],
  },
  {
    no: 113,
    title: ['熔炉玩法', 'How the furnace works'],
    text: [
      `熔炉是多人一起完成的汰换。
- 炉主选定配方，缴纳押金并开炉。
- 其他人各放入一件或几件材料，按材料价值占股。
- 材料集齐后，系统自动执行汰换。
- 产物出售后，收益按占股分配，扣除炉主设置的开炉费。
- 材料未集齐时，到期自动退回。`,
      `In a furnace several people do one trade-up together.
- The owner chooses the formula, puts down a deposit and opens it.
- Others add items. Their value is their share.
- When all ten are there, the trade-up is done.
- The result is sold, and the money is divided by shares, less the fee that the owner has set.
- If it doesn’t fill up in time, everybody gets their items back.`,
    ],
  },
  {
    no: 116,
    title: ['云汰换说明', 'Cloud trade-ups'],
    text: [
      `把配方放进云列表，由平台帮您集齐材料并完成汰换。
- 每个配方显示保本率：产物平均价值与成本之比。
- 材料由其他用户提供，成交价即为成本。
- 汰换完成后，产物进入您的列表，可以领取或直接出售。
- 未开始前可以随时移出配方，不收费用。`,
      `Put a formula on your cloud list, and we find the items and do the trade-up for you.
- For each formula you see how it pays: the average value of what comes out, against the cost.
- The items come from other users. What they ask is what it costs.
- What comes out is on your list. Take it, or sell it at once.
- Until it has started you can remove a formula at any time, for free.`,
    ],
  },
  {
    no: 117,
    title: ['分期手续费说明', 'Fees for paying in instalments'],
    text: [
      `- 分期由支付机构提供，可选3期、6期或12期。
- 手续费按订单金额和期数计算，付款前会完整显示。
- 标有“免息”的期数，手续费由平台承担。
- 押金退回时，对应的分期金额会一并退回，已产生的手续费不退。
- 提前还清请在支付机构的应用中操作。`,
      `- Instalments are offered by the payment provider: 3, 6 or 12 months.
- The fee depends on amount and time. You see all of it before you pay.
- Where it says “interest-free”, we pay the fee.
- When a deposit is returned, its instalments are cancelled. Fees that have been charged are not.
- To pay off the rest early, use the payment provider’s own app.`,
    ],
  },
  {
    no: 119,
    title: ['求购一键定价', 'Pricing all requests at once'],
    text: [
      `求购价低于其他人时，卖家会先供应给出价更高的求购。
- 列表显示您的每个求购、当前出价和建议价。
- 建议价刚好高于目前的最高出价。
- 勾选后点“一键定价”，一次更新全部。
- “抢第一”只修改这一个求购。
价格提高后，求购资金需要足够，否则求购会暂停。`,
      `Sellers supply whoever pays most. If others offer more than you, you wait.
- The list shows each of your requests with its price and a suggestion.
- The suggestion is just above the highest offer.
- Tick what you want to change, and update all of it with one tap.
- “Take 1st” changes this one request.
Make sure that your purchase fund covers the new prices. Otherwise the request is paused.`,
    ],
  },
  {
    no: 121,
    title: ['什么是转租', 'What is subletting?'],
    text: [
      `允许转租后，租客可以在租期内把饰品租给别人。
- 您照常收到全部租金。
- 饰品更容易租出去，因为租客不用担心用不完。
- 您可以设置转租价，并为自己保留几天免租日。
- 归还和赔付仍由原租客负责。
不想让饰品转手，关闭此项即可，不影响已有租约。`,
      `If you allow it, your renter can sublet the item while the lease runs.
- You get your full rent as before.
- Your item is rented sooner, because nobody has to fear unused days.
- You set the price for subletting, and can keep some days for yourself.
- Your renter remains responsible for its return.
If you would rather not, turn it off. Running leases stay as they are.`,
    ],
  },
  {
    no: 123,
    title: ['免押金租赁', 'Renting without a deposit'],
    text: [
      `信用良好的用户，每月有几次免押金租用的机会。
- 完成实名认证并授权信用查询后，会显示您的免押次数和额度。
- 只有标有“免押”的饰品可以使用。
- 按时归还，次数会逐月增加。
- 逾期未归还，会从授权账户扣除赔付金额，并失去免押资格。`,
      `With a good record you can rent some items a month without a deposit.
- Verify your identity and allow the credit check. Then you see how many, and up to which value.
- It works for items that are marked for it.
- Return them in time, and you get more every month.
- If you don’t, the compensation is taken from your account, and the offer ends.`,
    ],
  },
  {
    no: 128,
    title: ['登录Steam遇到问题', 'If Steam doesn’t log you in'],
    text: [
      `- 页面打不开：请切换网络后重试，或在右上角更换线路。
- 提示密码错误：请确认使用的是Steam账号名，而不是昵称。
- 收不到验证码：查看注册邮箱的垃圾箱，或使用手机令牌。
- 多次失败后需要等待：Steam会限制登录约30分钟。
我们不会保存您的Steam密码。登录在Steam的页面上完成。`,
      `- The page doesn’t open: try another network, or another route at the top right.
- Wrong password: use your Steam account name, not the name that others see.
- No code: look into your spam folder, or use Steam Guard on your phone.
- Too many tries: Steam makes you wait about 30 minutes.
We don’t keep your Steam password. You enter it on Steam’s own page.`,
    ],
  },
  {
    no: 129,
    title: ['如何提升可转出比例？', 'How to move up a level'],
    text: [
      `可转出比例由DudirEdir等级决定，每月1日更新。
- 按时发货：发货率越高越好。
- 不撤销交易：一次撤销会降低一级。
- 保持活跃：近30天成交10单以上。
- 完善资料：完成学生认证或绑定更多Steam账号。`,
      `Your DudirEdir level decides how much unsettled money you can move. It is worked out on the first of each month.
- Deliver in time: the more often, the better.
- Don’t reverse trades: one costs you a level.
- Stay active: ten trades or more in 30 days.
- Tell us more: confirm that you study, or link more Steam accounts.`,
    ],
  },
  {
    no: 130,
    title: ['幸运合炉玩法', 'How the lucky furnace works'],
    text: [
      `每个幸运合炉有10个位置，放满后执行一次汰换。
- 从库存或市场选择一件同品质的饰品放入。
- 每个位置的机会相同，产物归其中一位参与者所有。
- 其他参与者获得安慰奖。
- 过程由系统随机决定，并可在“快报”中查看记录。
未满之前可以撤回材料。请理性参与。`,
      `Each lucky furnace has ten places. When they are filled, one trade-up is done.
- Add an item of the right rarity, from your inventory or from the market.
- Every place has the same chance. One of the ten gets what comes out.
- The others get a consolation prize.
- Chance decides, and all results are listed under “News”.
Until it is full you can take your item back. Join for fun, not for profit.`,
    ],
  },
  {
    no: 166,
    title: ['悬赏汰换说明', 'Bounties explained'],
    text: [
      `有好配方但材料不够？发布悬赏，让别人出材料。
- 雇主选择自己的配方，设置材料费5%至20%的赏金，并支付材料费与赏金。
- 打手用自己库存中的材料接单，并缴纳押金，平台自动完成汰换。
- 雇主确认结果后，平台发送报价，打手完成令牌确认，产物即归雇主所有。
- 打手收到材料费、赏金和退回的押金。
24小时内无人接单，悬赏自动取消并全额退款。`,
      `A good formula, but not the items? Offer a bounty, and let somebody else bring them.
- You choose one of your formulas, and pay for its materials, with 5% to 20% on top.
- A worker brings the items from their inventory and leaves a deposit. The platform trades up.
- You confirm the result, the worker confirms the trade offer on Steam, and the item is yours.
- The worker gets the material fee, the bounty and the deposit.
If nobody takes it within 24 hours, it ends, and you get everything back.`,
    ],
  },
  {
    no: 301,
    title: ['Steam账号暂时无法交易', 'Your Steam account can’t trade right now'],
    text: [
      `Steam会在以下情况限制交易：
- 手机令牌启用不足15天。
- 近期更改过密码或绑定手机：限制约5天。
- 在新设备上登录：限制约15天。
- 账号被举报或封禁：请在Steam官网查看原因。
# 怎么处理
打开Steam手机应用，确认令牌已启用，然后回到这里重新检查。限制期结束后会自动恢复。`,
      `Steam doesn’t let an account trade when
- Steam Guard on the phone has been active for less than 15 days;
- password or phone number were changed lately: about 5 days;
- it was used on a new device: about 15 days;
- it was reported or banned: Steam’s own site says why.
# What you can do
Open the Steam app on your phone and make sure that Steam Guard is on. Then come back and check again. When the time is up, trading works again.`,
    ],
  },
];
