/*
 * Sends deposit requests through dispatch, and checks the deposit, the balance and the owner's
 * standing afterwards. Both tests use the same user and world, and the second relies on the first
 * having left a full deposit to withdraw.
 */
import '@service/areas';
import { PayType } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import { paymentIn, receive } from '../payments';
import { walletOf } from '../wallets';
import { caseOwnerOf, DEPOSIT, depositOf } from './owners';

const world = new World();
const user = world.userByPhone(demoPhone);

async function ask<Answer>(method: 'GET' | 'POST', action: string, sent: object = {}): Promise<Answer> {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  // `Answer` is only a cast: nothing checks the shape of what comes back.
  return (await dispatch('main', method, `OpenBox/${action}`, sent, visit))!.StatusData.ResultData as Answer;
}

test('the deposit of a case owner is taken once; a second payment for it goes to the balance', async () => {
  const pay = async () => {
    // The API takes yuan as text, while DEPOSIT is in fen: 200,000 becomes "2000".
    const sent = { PayType: PayType.alipay, PayMoney: String(DEPOSIT / 100), Type: 1 };
    return paymentIn((await ask<{ ActionParam: string }>('POST', 'BoxMasterBondPay', sent)).ActionParam);
  };
  // Both payments are opened before either arrives, so the deposit is still missing when the
  // second is requested.
  const [first, second] = [await pay(), await pay()];
  const { balance } = walletOf(world, user);
  receive(world, first);
  expect([depositOf(world, user), walletOf(world, user).balance]).toEqual([DEPOSIT, balance]);
  receive(world, second);
  expect([depositOf(world, user), walletOf(world, user).balance]).toEqual([DEPOSIT, balance + DEPOSIT]);
});

test('an owner who has withdrawn the deposit may sell again after a top-up', async () => {
  const standing = async () => (await ask<{ Status: number }>('GET', 'GetBoxMasterInfo')).Status;
  caseOwnerOf(world, user).isOwner = true;
  expect(await ask('POST', 'TransferBalance')).toEqual({ Flag: true, ErrorType: 0 });
  expect(await standing()).toBe(-100);
  // Paid from the balance, it needs no receive: the standing changes with the request itself.
  await ask('POST', 'BoxMasterBondPay', { PayType: PayType.balance, PayMoney: String(DEPOSIT / 100), Type: 2 });
  expect(await standing()).toBe(100);
});
