import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { AIRecommend } from './AIRecommend';
import { AIInputDialog } from './dialogs';
import { signIn } from '@/testing/signIn';

const service = testService();
const { id } = service.world.userByPhone(demoPhone);
const pass = (time = 700) => act(() => jest.advanceTimersByTimeAsync(time));
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!);
  await pass();
};
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the AI finds formulas for an item of any wear', async () => {
  signIn(id, { LanguageAutoKey: false });
  renderScreen(<AIRecommend />);
  await pass();
  await press(/^类别/);
  fireEvent.press(screen.getByRole('radio', { name: 'StatTrak™' }));
  await press('确定');
  await press(/^饰品名称/);
  fireEvent.changeText(screen.getByPlaceholderText('请输入饰品名称'), 'AK');
  await pass();
  await pass(1500);
  await press(/AK-47/);
  await press(/^外观/);
  await press('确定');
  await press('生成配方');
  await pass(10_000);
  const wish = {
    Quality: 'strange',
    Exterior: 'WearCategory0',
    SPName: expect.stringMatching(/^AK-47/),
    WearValue: '0',
  };
  for (const path of ['AIRecommendation/GetAIReResultImage', 'AIRecommendation/StartAIGeneration'])
    expect(service.seen.filter((each) => each.path === path).map(({ sent }) => sent)).toEqual([wish]);
  expect(screen.getByText(/^已生成/)).toBeTruthy();
});

test.each([0, undefined])('the first quality and exterior can be chosen when their code is %p', async (first) => {
  signIn(id, { LanguageAutoKey: false });
  const enumeration = (...names: string[]) =>
    names.map((ResourceName, at) => ({ ResourceName, ResourceCode: at || first }));
  service.before('AIRecommendation/GetOrnamentsTypeEnum', () => reply(enumeration('普通', 'StatTrak')));
  service.before('AIRecommendation/GetWeaponAppearanceEnum', () => reply(enumeration('崭新', '略磨')));
  service.before('Goods/KeyWordSearch2', () => reply([{ GoodsName: '红线', EnGoodsName: 'Redline' }]));
  service.before('AIRecommendation/GetAIReResultImage', () => reply({ Image: 'a.png' }));
  renderScreen(<AIRecommend />);
  await pass();
  await press(/^类别/);
  await press('确定');
  await press(/^饰品名称/);
  fireEvent.changeText(screen.getByPlaceholderText('请输入饰品名称'), '红线');
  await pass();
  await pass();
  await press('红线');
  await press(/^外观/);
  await press('确定');
  await press('生成配方');
  expect(service.seen.findLast(({ path }) => path === 'AIRecommendation/GetAIReResultImage')?.sent).toEqual({
    Quality: first,
    Exterior: first,
    SPName: 'Redline',
    WearValue: '0',
  });
});

test('a search without a response offers to search again', async () => {
  signIn(id, { LanguageAutoKey: false });
  service.before('Goods/KeyWordSearch2', () => reply(null, 500));
  renderScreen(<AIRecommend />);
  await pass();
  await press(/^饰品名称/);
  fireEvent.changeText(screen.getByPlaceholderText('请输入饰品名称'), 'AK');
  await pass();
  await pass(10_000);
  service.before('Goods/KeyWordSearch2', () => reply([{ GoodsName: '红线', EnGoodsName: 'Redline' }]));
  await press('重试');
  expect(screen.getByRole('button', { name: '红线' })).toBeTruthy();
});

test('a wear outside of its range stays in the field, to be corrected', () => {
  renderScreen(<AIInputDialog content="" range={[0.07, 0.15]} onSure={() => undefined} onClose={() => undefined} />);
  const field = () => screen.getByPlaceholderText(t('trade_up_input_wear_value'));
  fireEvent.changeText(field(), '0.069999');
  fireEvent.press(screen.getByText(t('sure')));
  expect(field().props.value).toBe('0.069999');
});
