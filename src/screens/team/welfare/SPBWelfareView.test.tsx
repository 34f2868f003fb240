import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import SPBWelfareView from './SPBWelfareView';
import { signIn } from '@/testing/signIn';

const service = testService();
beforeEach(() => signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false }));

test('the chosen gift stays when the others can’t be loaded', async () => {
  const gift = { ID: '1', Name: '提现券50元', GiftType: 1, WelfareValue: 1, GoodsAmount: 1, RewardAmount: 1 };
  service.before('SPBGiftQConfig/GetGiftConfigList', () => reply([gift]));
  service.before('SPBTeamMessage/TeamValueInfo', () => reply({ Value: 9, GoodsAmount: 9 }));
  renderScreen(<SPBWelfareView />, { params: { teamID: '1' } });
  await screen.findByText(gift.Name);
  service.before('SPBGiftQConfig/GetGiftConfigList', () => reply(null, 500, '系统维护中'));
  fireEvent.press(screen.getByText('福袋类型'));
  fireEvent.press(await screen.findByText('代金券'));
  await screen.findByText('系统维护中');
  fireEvent.press(screen.getByText('确定'));
  fireEvent.press(screen.getByLabelText('关闭'));
  screen.getByText(gift.Name);
});

test('a team without welfare value has 0', async () => {
  service.before('SPBTeamMessage/TeamValueInfo', () => reply({ GoodsAmount: 9 }));
  renderScreen(<SPBWelfareView />, { params: { teamID: '1' } });
  await screen.findByText(/福利值0，/);
});
