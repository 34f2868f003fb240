import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { CashDeskType } from '@/trade/payment/payable';
import { getBoxBond, getBoxMaster } from '../api';
import { payDeposit, withdrawDeposit } from './deposit';
import { signIn } from '@/testing/signIn';

const service = testService();
const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);

beforeEach(() => {
  opened.mockClear();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
});

test.each<[string, Parameters<typeof payDeposit>[1], path: string, answer: object, money: string | undefined]>([
  ['an applicant pays all of it', CashDeskType.caseOwnerDeposit, getBoxMaster.path, reply(null), '2000.00'],
  ['an applicant pays once', CashDeskType.caseOwnerDeposit, getBoxMaster.path, reply({ PayStatus: 1 }), undefined],
  ['an owner pays the rest', CashDeskType.caseOwnerTopUp, getBoxBond.path, reply({ BondRemaining: 1234.56 }), '765.44'],
  [
    'an owner pays nothing while the rest isn’t known',
    CashDeskType.caseOwnerTopUp,
    getBoxBond.path,
    reply(null),
    undefined,
  ],
])('%s', async (_name, type, path, answer, money) => {
  service.before('*', () => reply(null, 300110, 'Not for you'));
  service.before(path, () => answer);
  await payDeposit(frontPage(), type).catch(() => undefined);
  expect(opened.mock.calls).toEqual(money ? [['/CashDeskView', expect.objectContaining({ money })]] : []);
  service.before('*', undefined);
});

test('after an empty answer the deposit may have gone, and isn’t called refused', async () => {
  service.before('OpenBox/TransferBalance', () => reply(null));
  await expect(withdrawDeposit()).rejects.toMatchObject({ isUnanswered: true });
  service.before('OpenBox/TransferBalance', () => reply({ Flag: false, ErrorType: 2 }));
  expect(await withdrawDeposit()).toBe('Resolve_before_withdrawal');
});

test('a deposit is withdrawn by an empty object, where other calls without parameters send nothing', async () => {
  service.before('OpenBox/TransferBalance', () => reply({ Flag: true }));
  await withdrawDeposit();
  expect(service.seen.findLast(({ path }) => path === 'OpenBox/TransferBalance')!.sent).toEqual({});
});
