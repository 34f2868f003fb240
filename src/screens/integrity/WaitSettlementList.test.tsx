import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import WaitSettlementList from './WaitSettlementList';
import { signIn } from '@/testing/signIn';

const service = testService();

beforeEach(() => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
});

test('who has a level gets to the transfer, also when the usable amount is missing', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  service.before('UserFundManage/GetTotalMoney', () => reply({ WaitSettlementMoney: 5 }));
  service.before('IntegrityPay/QueryIntegrityInfoNew', () =>
    reply({ LastApplyInfo: { Status: 100 }, LastSuccessInfo: { PayType: 1 } }),
  );
  renderScreen(<WaitSettlementList />, { name: '/WaitSettlementList' });
  await screen.findByText('5.00');
  fireEvent.press(screen.getByLabelText(/可使用/));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('/RezazodizeveWithDraw'));
});

test('whoever has paid back on another phone isn’t asked to do so again', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  const holds = (AllAvailableWaitSettlementMoney: number) =>
    service.before('UserFundManage/GetTotalMoney', () => reply({ AllAvailableWaitSettlementMoney }));
  service.before('IntegrityPay/QueryIntegrityInfoNew', () =>
    reply({ LastApplyInfo: { Status: 100 }, LastSuccessInfo: { PayType: 1 } }),
  );
  holds(-50);
  renderScreen(<WaitSettlementList />, { name: '/WaitSettlementList' });
  await screen.findByText('-50.00');
  holds(0);
  fireEvent.press(screen.getByLabelText(/可使用/));
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('/RezazodizeveWithDraw'));
});

test('who isn’t in the programme has ratios of 0%, and nothing has failed', async () => {
  service.before('IntegrityPay/QueryIntegrityInfo', () => reply(null));
  renderScreen(<WaitSettlementList />, { name: '/WaitSettlementList' });
  expect(await screen.findAllByText(/ 0%$/)).toHaveLength(3);
});
