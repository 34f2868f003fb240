import {
  bindFirstPhone,
  cancelAccount,
  changePhone,
  checkOwnPhone,
  getCancellation,
  mayCancelAccount,
} from '@/screens/security/api';
import { sendCodeToOwnPhone } from '@/core/api/login';
import { getBindings } from '@/core/api/user';
import { refuse, Refusal, serveSignedIn } from '@service/core/dispatch';
import { drawChoices, pages } from '@service/core/pages';
import { askStaff } from '@service/outside/staff';
import { isUnderWay, ordersOf, sellerOf } from '@service/trade/orders/orders';
import type { User, World } from '@service/world';
import { phoneOf } from '@service/world/people';
import { randomFrom } from '@service/world/random';
import { minute } from '@service/world/time';
import { checkCode, sendCodeTo, WRONG_CODE } from '../login/login';

serveSignedIn(getBindings, (_sent, { user }) => [
  { BindWay: 3, IsBind: user.certified },
  { BindWay: 4, IsBind: false },
  { BindWay: 5, IsBind: false },
  { BindWay: 6, IsBind: user.accounts.length > 0 },
]);

// the phone number

const random = randomFrom(`phones ${Date.now()}`);
/** Proofs that somebody still has their old phone. */
const proofsOf = (world: World): Map<string, { user: User; until: number }> =>
  world.part('phone proofs', () => new Map());

function giveNumber(world: World, user: User, phone: string): boolean {
  if (!/^1\d{10}$/.test(phone)) refuse(60001, ['请输入正确的手机号', 'This isn’t a mobile number']);
  return (
    world.changePhone(user, phone) ||
    refuse(60015, ['该手机号已绑定其他账号', 'This number belongs to another account'])
  );
}

serveSignedIn(sendCodeToOwnPhone, (sent, visit) => sendCodeTo(visit.user.phone, sent, visit));

serveSignedIn(checkOwnPhone, ({ verifyCode }, { world, user }) => {
  try {
    checkCode(world, user.phone, verifyCode);
  } catch (error) {
    if (error instanceof Refusal && error.code === WRONG_CODE) return { VerifyResult: false, Token: '' };
    throw error;
  }
  const Token = random.digits(16);
  proofsOf(world).set(Token, { user, until: Date.now() + 10 * minute });
  return { VerifyResult: true, Token };
});

serveSignedIn(changePhone, ({ PhoneNum, VerifyCode, Token }, { world, user }) => {
  const proof = proofsOf(world).get(Token);
  if (proof?.user !== user || proof.until < Date.now())
    refuse(60016, ['验证已过期，请重新验证原手机号', 'Please check your old number again']);
  checkCode(world, PhoneNum, VerifyCode);
  giveNumber(world, user, PhoneNum);
  proofsOf(world).delete(Token);
  return true;
});

serveSignedIn(bindFirstPhone, ({ PhoneNum, VerifyCode }, { world, user }) => {
  // Another number needs a proof that the old one is still theirs.
  if (phoneOf(user)) refuse(60015, ['您已绑定手机号', 'You have a phone number already']);
  checkCode(world, PhoneNum, VerifyCode);
  return giveNumber(world, user, PhoneNum);
});

pages.push(
  {
    path: '/play/phone',
    plays: ['支付宝小程序：更换手机号', 'Alipay’s mini program, which changes the phone number'],
    isOpenedByApp: true,
    draw: (query) => {
      const phone = `138${random.digits(8)}`;
      return drawChoices(
        query,
        ['支付宝小程序', 'Alipay mini program'],
        ['通过支付宝身份验证更换手机号', 'Change your number by proving who you are'],
        [
          {
            name: [`更换为 ${phone}`, `Change to ${phone}`],
            says: { done: true },
            tells: `/play/phone/end?user=${encodeURIComponent(query.user ?? '')}&phone=${phone}`,
          },
          { name: ['返回', 'Go back'], says: { done: false } },
        ],
      );
    },
  },
  {
    path: '/play/phone/end',
    draw: ({ user = '', phone = '' }, { world }) => {
      const found = world.users.get(user);
      if (found) world.changePhone(found, phone);
      return '';
    },
  },
);

// leaving the platform

interface Cancellation {
  isWaiting: boolean;
  reason: string;
}
const cancellationsOf = (world: World): Map<string, Cancellation> => world.part('cancellations', () => new Map());

// Nobody leaves in the middle of a trade.
serveSignedIn(
  mayCancelAccount,
  (_sent, { world, user }) =>
    ![...ordersOf(world).values()].some(
      (order) => isUnderWay(order) && (order.buyer === user || sellerOf(order) === user),
    ),
);
serveSignedIn(getCancellation, (_sent, { world, user }) => {
  const found = cancellationsOf(world).get(user.id);
  return { IsShowWait: found?.isWaiting ?? false, FailReason: found?.reason ?? '' };
});
serveSignedIn(cancelAccount, ({ applyReason }, { world, user }) => {
  if (!applyReason.trim()) refuse(300108, ['请填写注销原因', 'Please say why']);
  if (cancellationsOf(world).get(user.id)?.isWaiting)
    refuse(300109, ['注销申请正在处理中', 'Your application is being looked at']);
  const made: Cancellation = { isWaiting: true, reason: '' };
  cancellationsOf(world).set(user.id, made);
  askStaff(world, {
    user,
    about: ['注销账号', 'Close the account'],
    detail: applyReason,
    // Nothing is deleted here: it would end the demonstration.
    accept: () => undefined,
    refuse: (reason) => Object.assign(made, { isWaiting: false, reason }),
    waits: true,
  });
  return true;
});
