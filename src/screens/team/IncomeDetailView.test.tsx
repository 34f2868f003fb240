import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { checkInventoryForSettlement, getIncomeSources, getIncomeStatistic, settleIncome } from './api';
import IncomeDetailView from './IncomeDetailView';
import { signIn } from '@/testing/signIn';

const service = testService();

test('what is settled is the amount that the server has checked, as it has written it', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(checkInventoryForSettlement.path, () => reply({ Token: '7', SpbBalance: '12.50' }));
  service.before(settleIncome.path, () => reply(true));
  renderScreen(<IncomeDetailView />);
  fireEvent.press(await screen.findByText(t('spb_settlement')));
  await screen.findByText(t('spb_balance_has_settled', { spbBalance: '12.50' }));
  expect(service.seen.find(({ path }) => path === settleIncome.path)!.sent).toEqual({ Token: '7', Balance: '12.50' });
});

test('whoever has left hears that it couldn’t be settled', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  const said = jest.spyOn(ToastUtil, 'showText');
  service.before(settleIncome.path, () => {
    jest.spyOn(Router, 'getCurrentKey').mockReturnValue('elsewhere');
    return reply(null, 500, 'Not now');
  });
  renderScreen(<IncomeDetailView />);
  fireEvent.press(await screen.findByText(t('spb_settlement')));
  await waitFor(() => expect(said).toHaveBeenCalledWith('Not now'));
  jest.restoreAllMocks();
});

test('where nothing can be settled, it says so, also when the server leaves out the 0', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(getIncomeStatistic.path, () => reply({ IncomeAmount: 3 }));
  renderScreen(<IncomeDetailView />);
  await screen.findByText('0.00');
});

test('sources that couldn’t be loaded can be asked for again where they are chosen', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(getIncomeSources.path, () => reply(null, 500));
  renderScreen(<IncomeDetailView />);
  fireEvent.press(await screen.findByText(t('ob_all')));
  const again = await screen.findByText(new RegExp(t('try_again')));
  service.before(getIncomeSources.path, () => reply([{ ResourceCode: 7, ResourceName: 'Bonus' }]));
  fireEvent.press(again);
  await screen.findByText('Bonus');
});
