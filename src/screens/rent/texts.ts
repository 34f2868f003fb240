import type { Texts } from '@/core/i18n/texts';

export const rentTexts = {
  // confirming a rent
  sy_canrentmaxdays: ['租赁天数（最长{{count}}天）', 'Days (up to {{count}})'],
  rent_voucher: ['代金券', 'Voucher'],
  rent_voucher_buyer_blocked: ['您的饰品宝被封，不支持使用代金券', 'Your account can’t use vouchers now'],
  rent_daily: ['日租金', 'Daily rent'],
  rent_of_days: ['租金（{{count}}天）', 'Rent ({{count}} d)'],
  rent_discount: ['优惠', 'Discount'],
  rent_total: ['总租金:', 'Rent:'],
  rent_by_balance: ['余额支付', 'Pay deposit'],
  rent_by_instalments: ['押金分期', 'Instalments'],
  rent_on_credit: ['免押租', 'No deposit'],
  rent_without_rent: ['免租金', 'Rent free'],
  rent_agreement_page: ['用户协议', 'User agreement'],
  rent_free_after_sublet: [
    '0CD出租饰品转租成功后，将为您免租1天',
    'Once you have sublet this item, one day’s rent is waived',
  ],
  sy_cannotrentyourselfgoods: ['不能租赁自己的饰品', 'You can’t rent your own item'],
  rent_days_cut: ['押金分期已为您调整为{{count}}天', 'With instalments: {{count}} days'],
  rent_order_waits: [
    '订单已创建，请在「我的-租赁订单」中支付',
    'Your order is ready. Pay for it under “Me › Rentals”.',
  ],
  credit_needs_name: ['未实名认证，不支持使用芝麻信用', 'Verify your identity first to rent on credit'],
  rent_free_needs_name: ['未实名认证，不支持使用免租金租赁', 'Verify your identity first to rent without rent'],

  // the dialogs of a rent
  rent_notice_title: ['温馨提示', 'Please note'],
  rent_notice_about: ['在您进行租赁前，您需要阅读并知晓以下内容', 'Please read this before you rent'],
  rent_rules_conduct: ['租赁行为准则', 'Rules for renters'],
  rent_rules_conduct_text: [
    '饰品仅供本人使用，将租赁饰品转给他人或出售，属于犯罪行为，您需承担相应法律责任。',
    'The item is for your own use. Giving it away or selling it is a crime, for which you are liable.',
  ],
  rent_rules_fraud: ['防骗准则', 'Beware of fraud'],
  rent_rules_fraud_text: [
    '任何引导您套现、刷单、返现等人员，均是骗子！租赁饰品不归还，将依法对账号实名人以诈骗罪公安机关报案。',
    'Whoever talks you into cash-outs, fake orders or rebates is a fraudster! If a rented item isn’t returned, the person behind the account is reported to the police for fraud.',
  ],
  rent_known: ['我已知晓', 'I understand'],
  rent_notice_sure: ['我已经知道上述情况，继续操作', 'I know all this. Go on.'],
  rent_instalment_fee: [
    '押金分期时，{{count}}天内归还或转租不收手续费，之后按支付宝分期规则收费',
    'With deposit instalments, returning or subletting within {{count}} days costs no fee; after that, Alipay’s fees apply',
  ],
  rent_no_more_remind: ['不再提醒', 'Don’t show again'],
  rent_go_on: ['继续', 'Continue'],
  rent_no_credit: [
    '当前商品不支持免押租，您可以选择其他饰品尝试免押租赁或缴纳押金租赁',
    'This item can’t be rented without a deposit. Pay the deposit, or try another item.',
  ],
  rent_no_chances: [
    '暂无可用的免租次数，每周一0点发放',
    'No rent-free chances left. New ones come every Monday at 0:00',
  ],
  rent_face_first: ['租赁前需要先完成人脸验证', 'Please pass a face check before you rent'],
  rent_face_start: ['开始验证', 'Start'],

  // the contract
  rent_sign_title: ['签名确认', 'Signature'],
  rent_sign_about: [
    '您已使用免押租赁，签名确认后，将为您发送报价',
    'You are renting without a deposit. Sign the contract, and the trade offer is sent.',
  ],
  rent_sign_in_time: ['未签名确认，将取消订单', 'left to sign, or the order is cancelled'],
  rent_sign_agree: ['我同意在免押租赁时将此签名用于签署', 'I hereby sign the '],
  rent_contract: ['《网络虚拟财产居间租赁合同》', 'rental brokerage contract'],
  rent_contract_title: ['网络虚拟财产居间租赁合同', 'Rental brokerage contract'],
  rent_sign_agree_first: ['请先同意网络虚拟财产居间租赁合同', 'Please accept the rental brokerage contract first'],
  rent_signed: ['合同签约完成，将为您发送报价', 'Signed. Your trade offer is being sent.'],

  // the rent-free zone
  rent_free_zone: ['免租专区', 'Rent-free'],
  rent_free_chances: ['免租次数', 'Rent-free chances'],
  rent_free_monday: ['每周一0点发放', 'New every Monday'],
  rent_free_more: ['免租次数无限续杯', 'Get more'],
  rent_free_how_1: ['每周一0点发放免租次数', 'You get new chances every Monday at 0:00.'],
  rent_free_how_2: ['在免租专区选择饰品，点击“免租金”', 'Choose an item of this zone, and tap “Rent free”.'],
  rent_free_how_3: ['每次免租消耗1次机会，租金全免', 'Each lease uses one chance, and costs no rent.'],

  // the deposit-free quota
  spb_open_right_now: ['立即开通', 'Open it now'],
  zel_quata: ['总免押额度 {{count}}', 'Of {{count}} in all'],
  quota_left: ['剩余额度', 'Left to use'],
  zel_quata_up: ['提升额度', 'Raise it'],
  zel_quata_up_tip: [
    '按时归还租赁饰品、保持良好的交易记录，平台会定期为您评估并提升免押额度。',
    'Return what you rent on time and trade reliably: the platform reviews your quota regularly, and raises it.',
  ],
  zel_quata_opening: ['开通中', 'Opening'],
  zel_quata_not_open: ['开通免押额度，租赁饰品无需押金', 'Open your quota, and rent without a deposit'],

  // selling an item with its lease
  transfer_title: ['上架过户租赁单（{{count}}）', 'Sell with the lease ({{count}})'],
  of_days: ['/天(共{{count}}天)', '/day ({{count}} days)'],
  transfer_days_leased: ['已租天数', 'Days so far'],
  transfer_days_to_renew: ['可续租天数', 'Can be renewed for'],
  transfer_days_renewed: ['(已续租{{count}}天)', ' ({{count}} so far)'],
  transfer_pending: ['待结租金', 'Unsettled rent'],
  explain: ['说明', 'explain'],
  transfer_price_hint: ['即出售价格，需小于等于押金', 'At most the deposit'],
  lease_transfer_agreement: ['租赁过户协议', 'Lease transfer terms'],
  kc_agree_lease_transfer_agreement: ['请先阅读并同意租赁过户协议', 'Please accept the lease transfer terms first'],
  kc_input_transfer_price: ['请输入过户价格', 'Enter a transfer price'],
  transfer_price_less_deposit: ['过户价格不能高于{{price}}元', 'The price can’t be above ¥{{price}}'],
  rent_pending_settlement: ['待结租金', 'Unsettled rent'],
  rent_pending_settlement_tip: [
    '截止到目前已产生、尚未结算的租金。过户成功后，该笔租金由买家先行垫付给您。',
    'The rent that was earned so far and isn’t settled yet. The buyer advances it to you when the item changes hands.',
  ],
  transfer_notice_1: ['租赁过户为', 'A lease transfer '],
  transfer_notice_2: ['饰品买卖功能', 'sells your item'],
  transfer_notice_3: ['，您填写的过户价格为饰品的出售价格。', ': the transfer price is what you sell it for.'],
  transfer_notice_4: [
    '注:出售后无需确认，饰品所有权及租赁订单权益将转让给买家。',
    'Nobody asks you again: the item and the rights in its lease go to the buyer.',
  ],
  transfer_listed: ['租赁过户上架成功', 'Offered with its lease'],
  transfer_changed: ['租赁过户改价成功', 'Price changed'],

  // buying an item with its lease
  transfer_agreement_link: ['《租赁过户协议》', 'lease transfer terms'],
  transfer_agreement_page: ['租赁过户协议', 'Lease transfer terms'],
  transfer_costs: ['过户明细', 'What you pay'],
  transfer_extra: ['额外费用', 'Rent so far'],
  transfer_rent_so_far: ['已租租金', 'Of the lease'],
  transfer_relet_so_far: ['续租租金', 'Of its renewals'],
  transfer_extra_about: [
    '额外费用是指截止到过户完成时产生的实际租金，需要您提前垫付给原出租方，过户成功后，在租赁结束后该笔费用将由承租方结算给您。',
    'You advance the rent that was earned until the transfer to the present owner. The renter settles it to you when the lease ends.',
  ],
  transfer_sum: ['合计：', 'Total:'],
  transfer_income: ['预期收益', 'Expected income'],
  transfer_income_of: ['预期收益{{money}}', 'you can expect {{money}}'],
  transfer_income_about: [
    '预期收益：截止到租赁到期时实际产生的租金收益。\n\n预期收益 = 租赁天数（除赠送天数）× 租金',
    'Expected income: the rent that is earned until the lease ends.\n\nIt is the days of the lease (without free ones) × the daily rent.',
  ],
  transfer_case_1: ['情况一', 'Case 1'],
  transfer_case_2: ['情况二', 'Case 2'],
  transfer_case_1_returned: ['饰品在到期时间如期归还，', 'The item comes back in time: '],
  transfer_case_1_more: [
    '；若过户成功后发生的续租、预租等情况产生的任何收益归您所有。',
    '. What later renewals and bookings earn is yours, too.',
  ],
  transfer_case_2_kept: ['饰品未归还/被买断，将按照平台的', 'It doesn’t come back, or is bought out: by the '],
  transfer_case_2_deposit: [
    '进行赔付，赔付商品押金时最高不超过饰品当日的市场价1.4倍，赔付服务费{{percent}}%，',
    ' you get the deposit, at most 1.4 times that day’s market price, less a fee of {{percent}}%. ',
  ],
  transfer_case_2_market: [
    '进行赔付，赔付相同属性的饰品或当日市场价，',
    ' you get an item with the same properties, or that day’s market price. ',
  ],
  transfer_most: ['预期最高收益：', 'At most: '],
  transfer_claim_deposit: [
    '{{net}}（已扣除赔付服务费{{fee}}）+已租租金',
    '{{net}} (less a fee of {{fee}}) + the rent so far',
  ],
  transfer_claim_market: ['{{deposit}}+已租租金', '{{deposit}} + the rent so far'],
  full_stop: ['。', '.'],
  transfer_expiry: ['*租赁天数按照租赁到期时间{{time}}计算', '*The lease ends on {{time}}'],
  transfer_sure_1: ['此过户订单您以', 'You pay '],
  transfer_sure_2: ['购买后，预期收益:', ' for this item. You can expect:'],
  transfer_sure_returned: ['承租方归还', 'The renter returns it'],
  transfer_sure_kept: ['承租方未归还/买断', 'The renter keeps it or buys it out'],
  transfer_sure_rent: ['预期租金收益：', 'Rent: '],
  transfer_sure_claim: ['订单为{{claim}}，预期最高收益：', 'Compensation ({{claim}}), at most: '],
  transfer_sure_warning: [
    '*若出现此情况，您可能产生损失，请再次核对',
    '*In this case you may make a loss. Please check again.',
  ],
  transfer_sure_read: ['我已阅读相关提醒，并继续执行此操作', 'I have read this, and want to go on'],

  // the terms for subletting
  alter_0cd_title: ['0CD出租改价', 'Subletting'],
  alert_0cd_open_tip: [
    '开启后，租客可将租到的饰品转租给他人。您可设置转租时的租金。',
    'Renters may sublet your items. Set the rent for that here.',
  ],
  alert_0cd_open_tip_bottom: ['转租押金由平台设定，不可修改', 'The platform sets the deposit'],
  sure_alter_price: ['确认改价', 'Save'],
  rent_0cd_open: ['开启0CD出租', 'Allow subletting'],
  sublet_saved: ['修改成功', 'Saved'],
  title_added_services: ['增值服务', 'Added services'],
  auto_return: ['自动确认归还报价', 'Accept returns automatically'],
  auto_return_about: [
    '当出租的饰品，对方归还后，我们将能帮助您自动完成收货，并会在自动收货成功或失败后通知您',
    'When a renter returns your item, we accept the trade offer for you, and tell you whether that worked',
  ],
  auto_return_off: ['确定要关闭自动确认归还报价吗？', 'Stop accepting returns automatically?'],
  auto_return_off_about: [
    '关闭后，您需要手动接受归还商品的报价',
    'You will have to accept the offers that bring your items back yourself',
  ],
} satisfies Texts;
