import { act, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { emit } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { ItemState } from '../api';
import { BoxCabinetList } from './BoxCabinetList';

const service = testService();

test('“all” retrieves what can be retrieved, and not what is on its way by now', async () => {
  const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  stored.change({ TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id) });
  const PageResult = [ItemState.pending, ItemState.toSend].map((Status) => ({ ID: `${Status}`, Status, SPName: 'AK' }));
  service.before('OpenBox/MyResultList', () => reply({ PageResult, TotalRecord: 2 }));
  renderScreen(<BoxCabinetList PageType={1} isInFront GoodsType={[]} Property={[]} />);
  await screen.findAllByText('AK');
  act(() => emit('BoxCabinetSelectNoti', '0'));
  act(() => emit('BoxCabinetSelectNoti', '2'));
  expect(opened).toHaveBeenCalledWith('/RetrieveStyleView', { items: [expect.objectContaining({ ID: '100' })] });
});
