import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOwnerPhone } from '@service/trade/cases/demo';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { allAccounts } from './accounts';
import { WeaponBoxList } from './WeaponBoxList';
import { signIn } from '@/testing/signIn';

const service = testService();
const owner = service.world.userByPhone(caseOwnerPhone);

test('the bar counts what is selected now, and takes no more than that off sale', async () => {
  signIn(owner.id);
  renderScreen(<WeaponBoxList type={0} steamInfo={allAccounts} isHidden={false} onScroll={() => undefined} />);
  const sets = await screen.findAllByRole('checkbox');
  const total = () => parseInt(String(screen.getByText(/^\d+\/\d+$/).props.children));
  fireEvent.press(sets[0]!);
  const one = total();
  fireEvent.press(sets[1]!);
  expect(total()).toBeGreaterThan(one);
  fireEvent.press(sets[1]!);
  expect(total()).toBe(one);
  fireEvent.press(screen.getByRole('button', { name: t('os_off_shelf') }));
  await waitFor(() => expect(service.seen.find(({ path }) => path.endsWith('DeletingBoxGoods'))?.sent).toHaveLength(1));
});

test('cases that aren’t on sale are told apart by their kind, whatever their number says', async () => {
  signIn(owner.id);
  const row = (name: string) => ({ GoodsNum: '0', BoxHashName: name, BoxName: name, Img: '', StockCount: 3 });
  service.before('OpenBox/QueryWaitSellingBoxList', () => reply({ PageResult: [row('One'), row('Another')] }));
  renderScreen(<WeaponBoxList type={1} steamInfo={allAccounts} isHidden={false} onScroll={() => undefined} />);
  fireEvent.press((await screen.findAllByRole('checkbox'))[0]!);
  expect(screen.getByText('3/6')).toBeOnTheScreen();
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
});
