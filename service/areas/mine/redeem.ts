import { getRedeemRecords, getRedeemRules, redeemCode, type CDKExchangeRecord } from '@/screens/mine/api';
import { refuse, serveSignedIn } from '@service/core/dispatch';
import { told } from '@service/outside/messages';
import { say, yuan } from '@service/records/records';
import { vouchersOf, VoucherUse } from '@service/trade/vouchers';
import type { User, World } from '@service/world';
import type { Name } from '@service/world/terms';
import { serverTime } from '@service/world/time';
import { page } from '../home/market';
import { addQuota } from '../wallet/vouchers';

interface CodeGift {
  /** Fen. */
  face: number;
  name: Name;
  isForWithdrawals?: true;
}

const codesToRedeem: Record<string, CodeGift> = {
  'TAVR-2026-GIFT': { face: 1_000, name: ['10元代金券', '¥10 voucher'] },
  'TAVR-2026-NEWS': { face: 500, name: ['5元代金券', '¥5 voucher'] },
  'TAVR-2026-FREE': {
    face: 20_000,
    name: ['200元提现免手续费券', 'Withdraw ¥200 without a fee'],
    isForWithdrawals: true,
  },
};

told.push(() => {
  const codes = Object.keys(codesToRedeem).join(' · ');
  return [`兑换码：${codes}`, `Codes to redeem: ${codes}`];
});

interface Redeemed {
  code: string;
  at: number;
}

const redeemedOf = (world: World, user: User): Redeemed[] => world.part(`redeemed ${user.id}`, () => []);

serveSignedIn(getRedeemRules, (_sent, visit) => ({
  CDKConfigText: say(
    [
      '<p><strong>兑换规则</strong></p><p>1. 每个兑换码每人只能使用一次。</p><p>2. 兑换成功后，代金券会发放到“红包卡券”。</p>',
      '<p><strong>About codes</strong></p><p>1. You can use each code once.</p><p>2. What it brings is among your vouchers at once.</p>',
    ],
    visit,
  ),
}));

serveSignedIn(redeemCode, ({ CDKNum: code }, { world, user }) => {
  const gift = codesToRedeem[code] ?? refuse(1, ['兑换码无效', 'This code doesn’t exist']);
  const redeemed = redeemedOf(world, user);
  if (redeemed.some((each) => each.code === code)) refuse(1, ['该兑换码已使用', 'You have used this code already']);
  redeemed.unshift({ code, at: Date.now() });
  if (gift.isForWithdrawals) addQuota(world, user, gift.face);
  else
    vouchersOf(world, user).unshift({
      id: `${user.id}9${redeemed.length}`,
      face: gift.face,
      meets: gift.face * 5,
      name: gift.name,
      uses: [VoucherUse.purchase],
      range: [],
    });
  return true;
});

serveSignedIn(getRedeemRecords, ({ PageIndex, PageSize }, visit) => {
  const all = redeemedOf(visit.world, visit.user);
  const record = ({ code, at }: Redeemed): CDKExchangeRecord => {
    const { face, name, isForWithdrawals } = codesToRedeem[code]!;
    return {
      Face: yuan(face),
      CDKType: isForWithdrawals ? 1 : 2,
      GiftName: say(name, visit),
      CDKNum: code,
      CreateTime: serverTime(at),
    };
  };
  return {
    PageResult: page(all, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map(record),
    TotalRecord: all.length,
  };
});
