import type { ArticleText } from './types';

export const agreements: readonly ArticleText[] = [
  {
    no: 101,
    title: ['用户服务协议', 'User agreement'],
    text: [
      `欢迎使用Tavrolin。本协议说明您与平台之间的权利和义务，请在使用前读完。您开始使用服务，即表示同意本协议。
# 1. 我们提供什么
Tavrolin是一个供用户之间买卖、租赁CS2与Dota 2饰品的平台。饰品由用户提供，平台负责展示、保管货款、核对交易结果，并在发生争议时居中处理。
# 2. 您的账号
- 您需要年满18周岁，并使用本人的手机号登录。
- 出售、出租和提现前，需要完成实名认证。
- 账号仅限本人使用，不得出借、转让或出售。
- 发现账号被他人使用时，请立即联系客服冻结。
# 3. 购买与付款
- 付款后，货款由平台保管，直到饰品进入您的Steam库存。
- 卖家未在时限内发货，订单自动取消，货款原路退回。
- 确认交易报价前，请核对饰品的名称、磨损和印花。
# 4. 出售与收款
- 您保证所上架的饰品归您所有，来源合法，且描述属实。
- 成交后请在时限内发货。多次不发货会影响店铺评分，并可能限制上架。
- 货款在Steam交易保护期结束后到账，上架免费，成交后平台收取成交价的1%作为服务费。
# 5. 不允许的行为
- 绕过平台私下交易，或引导他人私下交易。
- 使用外挂、脚本或虚假交易影响价格与排名。
- 发布广告、侮辱、违法信息。
违反上述规定的，平台可以下架商品、冻结相关资金或停止提供服务，并说明理由。
# 6. 价格与风险
饰品价格随市场波动，平台展示的参考价仅供参考，不构成投资建议。因Steam维护、规则调整造成的延迟，平台会顺延订单时限。
# 7. 争议处理
请先联系在线客服，我们会在3个工作日内答复。协商不成的，任何一方可向平台所在地人民法院提起诉讼。
# 8. 协议变更
修改协议时，我们会提前7天公告。您不同意修改内容的，可以停止使用并注销账号。`,
      `Welcome to Tavrolin. This agreement says what you can expect from us, and what we expect from you. Please read it before you start: using the service means that you accept it.
# 1. What we offer
On Tavrolin people buy, sell and rent items of CS2 and Dota 2 from each other. The items are theirs. We show them, hold the money, check that the trade has happened, and decide when there is a dispute.
# 2. Your account
- You are 18 or older, and log in with your own phone number.
- Before you sell, rent out or withdraw money, we need to know who you are.
- The account is yours alone. Don’t lend, give or sell it.
- If someone else is using it, contact us at once and we will freeze it.
# 3. Buying
- We hold your payment until the item is in your Steam inventory.
- If the seller doesn’t deliver in time, the order is cancelled and you get your money back.
- Before you accept the trade offer, check name, wear and stickers.
# 4. Selling
- What you list is yours, you came by it lawfully, and you describe it truthfully.
- Deliver in time. Sellers who often don’t are rated lower, and may be kept from listing.
- You are paid when Steam’s trade protection has ended, less our fee of 1% of the price. Listing is free.
# 5. What isn’t allowed
- Trading past the platform, or talking others into it.
- Scripts, bots or sham trades that move prices or rankings.
- Advertising, insults, and anything unlawful.
If you do, we may take listings down, hold the money concerned or close the account. We will tell you why.
# 6. Prices and risk
Prices move. The reference prices that we show are for orientation, not advice. When Steam is down or changes its rules, we give open orders more time.
# 7. Disputes
Talk to our support first: you get an answer within three working days. If that doesn’t settle it, either side may go to the court at our place of business.
# 8. Changes
We announce changes seven days ahead. If you don’t agree with them, you can stop using the service and delete your account.`,
    ],
  },
  {
    no: 102,
    title: ['隐私政策', 'Privacy policy'],
    text: [
      `我们只收集提供服务所必需的信息。下面写明收集什么、为什么、保存多久，以及您可以怎样控制它们。
# 我们收集的信息
- 手机号：用于登录和接收订单通知。
- 实名信息：出售、出租、提现时，依法核验身份。证件号码加密保存，不向其他用户展示。
- Steam信息：SteamID、昵称、头像、库存和交易状态，用于展示和交付饰品。
- 订单与资金记录：用于履约、退款和依法留存。
- 设备信息：型号、系统版本和设备标识，用于保护账号安全。
# 需要您授权的权限
- 相机：扫描二维码、拍摄凭证。
- 相册：保存分享图片、上传头像。
- 位置：仅在身份核验时使用。
- 通知：提醒发货、收货和还价。
每项权限都可以拒绝，也可以随时在系统设置中关闭，不影响其他功能。
# 我们与谁共享
- 支付机构：处理您的付款和提现。
- 身份核验机构：核对姓名与证件号码。
- 消息推送服务：把通知送到您的手机。
我们不出售您的个人信息。
# 保存多久
订单与资金记录依法保存不少于3年。其他信息在您注销账号后15个工作日内删除或匿名处理。
# 您的权利
您可以在“我的 › 设置”中查看和更正资料，导出信息，撤回授权或注销账号。有疑问请联系在线客服，我们会在15天内答复。
# 未成年人
本服务面向成年人。发现误收集未成年人信息时，我们会立即删除。`,
      `We collect what we need to provide the service, and nothing else. This page says what that is, what it is for, how long we keep it, and what you can do about it.
# What we collect
- Your phone number, to log you in and to tell you about your orders.
- Your name and identity number, before you sell, rent out or withdraw money: the law asks for it. The number is stored encrypted, and no other user sees it.
- Steam ID, name, picture, inventory and trade state, to show and deliver items.
- Orders and payments, to fulfil and refund them, and because the law asks us to keep them.
- Your device’s model, system version and identifier, to protect your account.
# What you can allow
- Camera: to scan codes and to photograph proof.
- Photos: to save pictures that you share, and to choose your own picture.
- Location: during identity checks only.
- Notifications: for deliveries and offers.
You can say no to each of them, or change your mind in your phone’s settings. Everything else keeps working.
# Who else gets it
- Payment providers, to handle your payments and withdrawals.
- An identity service, to check name and number.
- A message service, to bring notifications to your phone.
We don’t sell your data.
# How long we keep it
Orders and payments for at least three years, as the law asks. Everything else is deleted or made anonymous within 15 working days after you close your account.
# Your rights
Under “Me › Settings” you can see and correct your data, export it, take back a permission, or close your account. If you have a question, our support answers within 15 days.
# Minors
The service is for adults. If we find that we hold a minor’s data, we delete it at once.`,
    ],
  },
  {
    no: 103,
    title: ['租赁服务协议', 'Rental agreement'],
    text: [
      `本协议适用于在平台上出租和租用饰品的双方。
# 租期与费用
- 租期从饰品进入租客库存时开始，按天计算。
- 租客下单时支付租金和押金；信用良好的用户可以免押金。
- 出租上架免费。平台收取租金的10%作为服务费。
- 租期内可以续租。出租方已接受下一位租客时，不能续租。
# 归还
- 租期结束前，请通过订单页发起归还报价。
- 出租方收到饰品后，押金原路退回。
- 逾期未归还的，每天按租金的两倍计费，从押金中扣除。
# 不归还与赔付
逾期超过三天仍未归还，视为买断。出租方可在上架时选择赔付方式：
- 赔付押金：押金扣除5%服务费后，赔付给出租方。
- 赔付市价：按赔付当日的市场价从押金中赔付，最高不超过押金，剩余押金退还租客。
# 使用规则
- 不得撕除、刮擦印花，或更换名称标签。
- 未经出租方允许，不得转租。
- 因违规使用造成账号封禁的，由租客赔偿。`,
      `This agreement is between people who rent out items on the platform and people who rent them.
# Time and money
- The lease begins when the item is in the renter’s inventory, and is counted in days.
- The renter pays rent and deposit when ordering. With a good record there is no deposit.
- Offering an item is free. We keep 10% of the rent.
- A lease can be extended, unless the owner has already promised the item to somebody else.
# Returning it
- Before the lease ends, send the item back from the order’s page.
- As soon as the owner has it, the deposit is returned.
- Every day of delay costs twice the rent, taken from the deposit.
# If it isn’t returned
After three days of delay the item counts as bought. The owner has chosen beforehand what that means:
- Deposit: the owner gets it, less our fee of 5%.
- Market price: the owner gets the price of that day from the deposit, and no more than that. The renter gets back the rest.
# Using it
- Don’t remove or scrape stickers, and don’t change the name tag.
- Don’t sublet it unless the owner allows it.
- If the item is lost because your account was banned, you pay for it.`,
    ],
  },
  {
    no: 109,
    title: ['预售服务协议', 'Pre-sale agreement'],
    text: [
      `预售是指卖家先出售仍在交易冷却中的饰品，冷却结束后再发货。
- 卖家上架时缴纳保证金。发货完成后，保证金退回。
- 买家付款后，饰品即为其保留，卖家不得转售他人。
- 冷却结束后24小时内，卖家须发出交易报价。
- 卖家未按时发货的，货款原路退回买家，保证金赔付给买家。
- 买家可在收货前转售该饰品，新买家承接原订单的发货时间。
- 付款后买家不能无故取消；因Steam规则变化无法交付的，双方款项原路退回。`,
      `In a pre-sale you buy an item that is still in its trade cool-down. It is delivered when the cool-down ends.
- The seller puts down a bond, and gets it back after the delivery.
- Once you have paid, the item is kept for you. The seller can’t sell it to anyone else.
- The seller sends the trade offer within 24 hours after the cool-down.
- If that doesn’t happen, you get your money back, and the bond on top.
- You can resell the item before you have it. The new buyer waits for the same delivery.
- After payment you can’t cancel without a reason. If Steam’s rules make delivery impossible, both sides get their money back.`,
    ],
  },
  {
    no: 111,
    title: ['出售服务协议', 'Selling agreement'],
    text: [
      `上架饰品前，请确认以下内容。
- 饰品归您所有，在您绑定的Steam账号库存中，并且可以交易。
- 成交后12小时内发出交易报价；开启自动发货的，由系统代为发出。
- 上架免费，打包出售也一样。成交后平台收取成交价的1%作为服务费，未成交不收费。
- 货款在Steam交易保护期（7天）结束后转入余额。
- 成交后撤回交易报价或从Steam撤销交易的，视为违约，需赔付买家损失。
- 价格明显偏离市场时，系统会提醒您再次确认。成交后不能以标错价格为由拒绝发货。`,
      `Before you list an item, please make sure of the following.
- It is yours, in the inventory of a Steam account that you have linked, and can be traded.
- Send the trade offer within 12 hours after the sale. With automatic delivery we do it for you.
- Listing is free, for packages too. When something is sold we keep 1% of its price.
- The money is yours when Steam’s trade protection has ended, after 7 days.
- If you take back the offer or reverse the trade on Steam, you break the contract, and make up for the buyer’s loss.
- When a price is far from the market’s, we ask you again. After the sale a wrong price is no reason not to deliver.`,
    ],
  },
  {
    no: 118,
    title: ['租赁过户协议', 'Lease transfer agreement'],
    text: [
      `租赁过户是指出租方把正在出租中的饰品，连同剩余租约一起出售。
- 买家付款后成为新的出租方，剩余租金归买家所有。过户免费。
- 租客的租期、租金和押金不变。
- 租约结束后，饰品归还给新的出租方；租客未归还的，按原租约的赔付方式赔付给新的出租方。
- 过户前已约定的预租订单一并转移。
- 过户完成后，原出租方不再享有该饰品的任何权利。`,
      `In a lease transfer the owner sells an item that somebody is renting, together with what is left of the lease.
- The buyer becomes the new owner, and gets the rent from then on. The transfer is free.
- For the renter nothing changes: neither time, nor rent, nor deposit.
- At the end of the lease the item goes to the new owner. If it isn’t returned, the new owner is compensated as the lease says.
- Leases that were agreed for later go with the item.
- The former owner has no claim to the item any more.`,
    ],
  },
  {
    no: 124,
    title: ['DudirEdir用户协议', 'DudirEdir agreement'],
    text: [
      `DudirEdir是平台的信用服务。开通后，您可以提前使用待结算的货款，并获得信用标识。
- 开通需要实名认证、人脸核验和电子签名。
- 待结算货款可用于购买饰品，或按等级对应的比例转入余额。
- 若相关交易在保护期内被撤销，您需要在72小时内补足已使用的款项。
- 逾期未补足的，账号的交易功能将暂停，直到结清为止。
- 您可以随时关闭服务。仍有未结清款项时，需先结清。`,
      `DudirEdir is our trust programme. It lets you use money from sales before it is settled, and shows others that you are reliable.
- To join you verify your identity, by name and by face, and sign this agreement.
- Unsettled money buys items, or moves to your balance up to the share that your level allows.
- If one of those trades is reversed while it is protected, you pay back what you have used of it within 72 hours.
- If you don’t, you can’t trade until it is settled.
- You can leave at any time, once nothing is open.`,
    ],
  },
  {
    no: 125,
    title: ['待结算资金转余额协议', 'Transfer of unsettled money'],
    text: [
      `把待结算资金转入余额前，请了解以下内容。
- 可转金额取决于您的DudirEdir等级。
- 转入后即可用于购买和提现，不收取手续费。
- 对应的交易在保护期内被撤销时，转出的金额须在72小时内补回。
- 未按时补回的，平台将从余额和后续货款中扣除，并暂停交易功能。`,
      `Before you move unsettled money to your balance, please note:
- Your DudirEdir level decides how much you can move.
- You can spend or withdraw it at once. There is no fee.
- If one of those trades is reversed while it is protected, you pay the amount back within 72 hours.
- Otherwise we take it from your balance and from later sales, and you can’t trade until then.`,
    ],
  },
  {
    no: 126,
    title: ['认证服务协议', 'Identity check agreement'],
    text: [
      `实名认证用于依法确认交易双方的身份，保护您的资金安全。
- 我们会把您填写的姓名和证件号码交由合作的核验机构比对。
- 人脸核验时，照片仅用于本次比对，比对完成后删除。
- 同一证件最多可认证3个账号。
- 认证通过后，只有同名账户可以提现。
- 提供虚假或他人信息的，平台将取消认证并冻结资金，直至核实。`,
      `We have to know who trades here. It also keeps your money safe.
- The name and number that you enter are compared by an identity service.
- A picture of your face is used for that one comparison, and then deleted.
- One document can verify three accounts.
- From then on money can only be withdrawn to accounts in your name.
- If the data is false or somebody else’s, we cancel the check, and hold the money until it is cleared up.`,
    ],
  },
  {
    no: 150,
    title: ['TAVRolin租号协议', 'Account rental agreement'],
    text: [
      `租号服务由合作平台提供，按小时计费。
- 付款后会收到解锁码，租期从首次登录时开始。
- 租期内仅限本人使用，不得修改账号资料、交易或消耗账号内的物品。
- 禁止使用外挂。因此造成封禁的，需赔偿账号损失。
- 登录失败或账号与描述不符时，请在30分钟内撤单，费用全额退回。
- 到期后账号自动下线，请提前续租。`,
      `Accounts are rented out by a partner of ours, by the hour.
- After payment you get a code. The time begins when you first log in.
- Only you may use the account. Don’t change its data, and don’t trade or use up what is in it.
- No cheats. If the account is banned because of you, you pay for it.
- If you can’t log in, or the account isn’t as described, cancel within 30 minutes and get all your money back.
- When the time is up you are logged out. Extend it before.`,
    ],
  },
  {
    no: 170,
    title: ['箱主协议', 'Case owner agreement'],
    text: [
      `箱主在平台出售武器箱，并为买家开箱、交付开出的饰品。
- 申请箱主需要开通DudirEdir并缴纳保证金。
- 上架的武器箱和钥匙须在您的Steam库存中，数量属实。
- 买家付款后，按排队顺序开箱，结果以Steam记录为准，不得更换。
- 开出的饰品在可交易后24小时内交付买家。
- 隐瞒结果或拒绝交付的，保证金赔付买家，并取消箱主资格。
- 没有未完成的订单时，可以申请退出并取回保证金。`,
      `Case owners sell weapon cases, open them for the buyer, and deliver what was inside.
- To become one you join DudirEdir and put down a deposit.
- The cases and keys that you list are in your Steam inventory, all of them.
- Cases are opened in the order in which they were paid. What Steam records is the result, and nothing is exchanged.
- The buyer gets the item within 24 hours after it can be traded.
- Who hides a result or doesn’t deliver loses the deposit to the buyer, and may no longer be a case owner.
- When no order is open you can stop, and get your deposit back.`,
    ],
  },
  {
    no: 201,
    title: ['开放平台用户协议', 'Open platform agreement'],
    text: [
      `开放平台让您的程序通过接口查询行情、管理商品和订单。
- 申请需要完成实名认证，审核一般在3个工作日内完成。
- 密钥等同于您的签名。请妥善保管，用它发出的请求视为您本人的操作。
- 每个接口有调用次数限制，超出后会暂停响应。
- 行情数据仅供您自己使用，不得转售。
- 发现异常调用时，平台可以停用密钥，并及时通知您。`,
      `On the open platform your own programs can read prices, and manage your listings and orders.
- You need to have verified your identity. We usually decide within three working days.
- The key is your signature: whatever is asked with it counts as asked by you. Keep it safe.
- Each call may be made so many times. Above that there is no answer for a while.
- The data is for your own use, not for resale.
- If we notice something odd, we may turn a key off, and tell you at once.`,
    ],
  },
  {
    no: 401,
    title: ['饰品宝服务协议', 'Treasure agreement'],
    text: [
      `开通饰品宝后，您上架的饰品每天都能获得奖励。
- 奖励按在售饰品的参考价值和当日比例计算，次日发放。
- 价格高于参考价过多的饰品不计入。
- 加入团队可以提高奖励比例。
- 奖励满1元即可转入余额。
- 通过虚假上架获取奖励的，将取消奖励并关闭服务。
- 每日比例由平台公布，可能调整，过往比例不代表将来。`,
      `With Treasure, the items that you have on sale earn you something every day.
- It is a share of their reference value, paid the next day.
- Items that are priced far above the reference don’t count.
- In a team the share is higher.
- From ¥1 on you can move it to your balance.
- Sham listings earn nothing, and end the service.
- We announce each day’s share. It can change, and past days promise nothing.`,
    ],
  },
];
