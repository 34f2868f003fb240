import { payByFund, PayType } from '@/core/api/payments';
import { consultPaymentApp, payCalls } from '@/screens/cashdesk/api';
import { getInstalmentConfig } from '@/trade/payment/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { fen, say } from '@service/records/records';
import { payable } from '@service/trade/payments';
import { coverDebt } from '@service/trade/trust';
import { recharge } from '@service/trade/wallets';
import { needCertified } from '../security/certification';

serveSignedIn(consultPaymentApp, ({ Amount }, visit) => ({
  PayChannelId: 'alipay',
  PreConsultId: `consult-${visit.user.id}`,
  ChannelInfo:
    Number(Amount) < 100
      ? []
      : [
          {
            ChannelOperationInfo: 'cards',
            PayOperationInfo: [
              {
                OperationDesc: say(['银行卡支付随机立减', 'A little off by bank card'], visit),
                OperationTip: say(['最高减20元', 'up to ¥20'], visit),
                PayOperationInfo: 'random',
              },
            ],
          },
        ],
}));

serveSignedIn(getInstalmentConfig, () => ({
  HBFQPayConfigs: { MinPrice: 100, MaxPrice: 5000, HBFQNumConfigs: [{ FQNum: 3 }, { FQNum: 6 }, { FQNum: 12 }] },
}));

payable(payCalls.toRecharge, ({ Money, RechargeType, OrderType }, { world, user }) => {
  needCertified(user);
  const amount = fen(Money);
  const isOwnMoney = Number(RechargeType) === PayType.balance || Number(RechargeType) === payByFund;
  if (!(amount > 0) || isOwnMoney) refuse(300104, ['充值金额有误', 'This amount can’t be topped up']);
  const purse = OrderType === '3' ? 'balance' : 'fund';
  return {
    amount,
    way: RechargeType,
    paid: () => {
      recharge(world, user, amount, purse);
      if (purse === 'balance') coverDebt(world, user);
    },
  };
});
