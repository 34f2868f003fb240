import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { editRequest, getSignStates, publishRequest } from '../api';
import PublishAskBuyDetails from './PublishAskBuyDetails';

jest.mock('@/core/helpers/pause', () => ({ pause: async () => undefined }));
jest.mock('@/trade/payment/paymentApp', () => ({ aliPay: async () => ({ resultStatus: '', memo: '' }) }));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);

test('a price that was changed before the agreement was signed isn’t left as it was', async () => {
  stored.change({
    LanguageAutoKey: false,
    TokenKey: makeToken('access', user.id),
    USERINFO: { UserId: user.id } as never,
  });
  const type = world.types.find((each) => each.game === '730' && each.price > 10_000 && each.price < 50_000)!;
  renderScreen(<PublishAskBuyDetails />, {
    name: '/PublishAskBuyDetails',
    params: { type: '发布', skuInfo: { Id: type.id, GoodsName: type.name, SteamGameId: type.game } },
  });
  const price = Math.floor(type.price / 200);
  await screen.findByPlaceholderText(/ ~ /);
  const ask = async (amount: number) => {
    const publish = screen.getByRole('button', { name: '先享后付' });
    await waitFor(() => expect(publish).not.toBeBusy());
    fireEvent.changeText(screen.getByLabelText('求购单价'), String(amount));
    fireEvent.press(publish);
    await screen.findByText('确认发布');
    fireEvent.press(screen.getAllByRole('button', { name: '先享后付' }).at(-1)!);
  };
  fireEvent.changeText(screen.getByLabelText('求购数量'), '1');
  service.before(publishRequest.path, () => reply({ ID: '7', IsFreePay: true, ActionParam: 'order' }));
  service.before(getSignStates.path, () => reply([{ SignState: 1 }]));
  await ask(price);
  await screen.findByText(/未签约成功/);

  service.before(getSignStates.path, () => reply([{ SignState: 2 }]));
  service.before(editRequest.path, () => reply({ ID: '7', IsFreePay: false, ActionParam: '' }));
  await ask(price - 5);
  await waitFor(() => expect(service.count(editRequest.path)).toBe(1));
  const { sent } = service.seen.findLast(({ path }) => path === editRequest.path)!;
  expect(sent).toMatchObject({ Id: '7', UnitPrice: String(price - 5) });
});
