import '..';
import { dispatch } from '@service/core/dispatch';
import { demoPhone, World } from '@service/world';

test('only an account without a phone gets one without proving who has the old one', async () => {
  const world = new World();
  const numbers = [demoPhone, '10012345678'];
  const users = numbers.map((phone) => world.userByPhone(phone));
  for (const [at, user] of users.entries()) {
    const visit = { world, user, language: '1', headers: {}, origin: '' };
    const PhoneNum = `1390000100${at}`;
    await dispatch('main', 'POST', 'User/UserPhoneFirstBind', { PhoneNum, VerifyCode: '888888' }, visit);
  }
  expect(users.map(({ phone }) => phone)).toEqual([demoPhone, '13900001001']);
});
