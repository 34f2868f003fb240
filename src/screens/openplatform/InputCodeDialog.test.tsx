import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { InputCodeDialog } from './InputCodeDialog';
import { signIn } from '@/testing/signIn';

const service = testService();
const SET_POWERS = 'OpenPlatformApply/UserOpenApiPowerSetNew';

test('the code goes along with the turned power, and the others stay', async () => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false });
  const sureClick = jest.fn();
  const closed = jest.fn();
  renderScreen(
    <InputCodeDialog
      visible
      phone="138"
      selectType={1}
      buy
      rent
      sale={false}
      sureClick={sureClick}
      cancelClick={closed}
    />,
  );
  service.before(SET_POWERS, () => reply({ AuditStatus: 2 }));
  expect(screen.getByRole('button', { name: '确定' })).toBeDisabled();
  fireEvent.changeText(screen.getByPlaceholderText('请输入验证码'), '888888');
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(sureClick).toHaveBeenCalledWith({ AuditStatus: 2 }));
  expect(screen.queryByText('确定')).toBeNull();
  expect(service.seen.find(({ path }) => path === SET_POWERS)?.sent).toMatchObject({
    IsBuy: true,
    IsRent: false,
    IsSell: false,
    VerfyCode: '888888',
  });
});

test('a power that changes meanwhile isn’t turned back, and a lost answer closes the dialog', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.seen = [];
  const closed = jest.fn();
  const dialog = (buy: boolean) => (
    <InputCodeDialog visible phone="138" selectType={0} buy={buy} rent sale sureClick={jest.fn()} closeClick={closed} />
  );
  const { rerender } = renderScreen(dialog(true));
  fireEvent.changeText(screen.getByPlaceholderText('请输入验证码'), '888888');
  rerender(dialog(false));
  service.before(SET_POWERS, () => {
    throw new TypeError('Network request failed');
  });
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(closed).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('确定')).toBeNull();
  expect(service.seen.find(({ path }) => path === SET_POWERS)?.sent).toMatchObject({ IsBuy: false, IsSell: true });
});
