import { tips } from '../shell/tips';

Object.assign(tips, {
  17: [
    '<p>押金等于模拟产物的最高价值，用于保障参与者的收益。汰换结束并公示后，押金扣除参与者应得收益，剩余部分退回余额，产物归炉主所有。</p><p>实际产物价值高于押金时，需补缴差额。</p>',
    '<p>The deposit is the price of the dearest possible outcome. It makes sure that everybody who adds something is paid. After the trade-up the others get their shares from it, you get the rest back, and the item is yours.</p><p>If the item is worth more than the deposit, you pay the difference.</p>',
  ],
  21: [
    '<p>开炉费由炉主设置，为0%至10%，从每位参与者的收益中扣除并支付给炉主。</p><p>开启“炸炉免开炉费”后，汰换亏损时不收取开炉费。</p>',
    '<p>The owner sets a fee of 0% to 10%. It is taken off what each of the others gets.</p><p>With “no fee after a loss”, nothing is taken when the trade-up loses money.</p>',
  ],
  22: [
    '<p>真实保本率按熔炉内实际材料的磨损重新计算，可能与配方的保本率不同。</p>',
    '<p>The real break-even rate takes the wear of the materials that are in the furnace, so it can differ from the formula’s.</p>',
  ],
  25: [
    '<p>请先在CS2中使用熔炉内的全部材料完成汰换，再点击“确定”。平台将验证汰换结果，约需30秒。</p>',
    '<p>First trade up all materials of this furnace in CS2. Then tap “OK”: we look for the result, which takes about 30 seconds.</p>',
  ],
  35: [
    '<p>添加的材料将发送至炉主的收货账号，添加后无法撤回。</p><p>汰换公示结束后，收益按材料参考价占比发放至您的余额。</p>',
    '<p>What you add goes to the owner’s Steam account, and can’t be taken back.</p><p>Once the result has been on display, you get your share by the value of your materials.</p>',
  ],
  36: [
    '<p>通过该熔炉分享链接注册的新用户数。新用户注册可获得5元无门槛代金券。</p>',
    '<p>So many people have signed up through this furnace’s link. Each got a ¥5 voucher.</p>',
  ],
} satisfies typeof tips);
