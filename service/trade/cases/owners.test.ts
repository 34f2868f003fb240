import '@service/areas';
import { PayType } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';
import { receive } from '../payments';
import { walletOf } from '../wallets';
import { DEPOSIT, depositOf } from './owners';

const world = new World();
const user = world.userByPhone(demoPhone);

test('the deposit of a case owner is taken once; a second payment for it goes to the balance', async () => {
  const pay = async () => {
    const sent = { PayType: PayType.alipay, PayMoney: String(DEPOSIT / 100), Type: 1 };
    const visit = { world, user, language: '1', headers: {}, origin: '' };
    const answer = await dispatch('main', 'POST', 'OpenBox/BoxMasterBondPay', sent, visit);
    return (answer!.StatusData.ResultData as { OrderId: string }).OrderId;
  };
  const [first, second] = [await pay(), await pay()];
  const { balance } = walletOf(world, user);
  receive(world, first);
  expect([depositOf(world, user), walletOf(world, user).balance]).toEqual([DEPOSIT, balance]);
  receive(world, second);
  expect([depositOf(world, user), walletOf(world, user).balance]).toEqual([DEPOSIT, balance + DEPOSIT]);
});
