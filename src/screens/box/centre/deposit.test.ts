import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { CashDeskType } from '@/trade/payment/cashDeskTypes';
import { payDeposit, withdrawDeposit } from './deposit';

const service = testService();
const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);

beforeEach(() => {
  opened.mockClear();
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id), LanguageAutoKey: false });
});

test.each([
  ['empty', reply(null)],
  ['a refusal', reply(null, 300110, '您还不是箱主')],
])(
  'where the answer about the deposit is %s, an owner pays nothing, and an applicant all of it',
  async (_what, answer) => {
    service.before('OpenBox/GetUserOpenBoxBondRemaining', () => answer);
    await expect(payDeposit(CashDeskType.caseOwnerTopUp)).rejects.toThrow();
    expect(opened).not.toHaveBeenCalled();
    await payDeposit(CashDeskType.caseOwnerDeposit);
    expect(opened).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ money: '2000.00' }));
  },
);

test('after an empty answer the deposit may have gone, and isn’t called refused', async () => {
  service.before('OpenBox/TransferBalance', () => reply(null));
  await expect(withdrawDeposit()).rejects.toMatchObject({ isUnsure: true });
  service.before('OpenBox/TransferBalance', () => reply({ Flag: false, ErrorType: 2 }));
  expect(await withdrawDeposit()).toBe('Resolve_before_withdrawal');
});
