import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { ItemState } from '../api';
import DeliverBoxManager from './DeliverBoxManager';

const service = testService();

test('an owner sees the time left in every stage, also in one that the app doesn’t know', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const states = [ItemState.toSend, ItemState.toAccept, ItemState.void, 250, ItemState.protected];
  const PageResult = states.map((Status) => ({ ID: `${Status}`, Status, SPName: `${Status}`, RemainingTime: 200_000 }));
  service.before('OpenBox/MyResultList', () => reply({ PageResult, TotalRecord: states.length }));
  renderScreen(<DeliverBoxManager />);
  await screen.findByText('250');
  expect(screen.getAllByText(/^55:3\d:\d\d$/)).toHaveLength(4);
  screen.getByText('已作废');
  screen.getByText('3天');
});
