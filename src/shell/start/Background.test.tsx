import { act } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { emit } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import Background from './Background';

testService();

test('a tapped notice opens its page, whichever tabs are mounted', async () => {
  const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  renderScreen(<Background />);
  await act(async () => emit('SendRemoteNoti', { sysType: '2', businessId: 1 }));
  expect(pushed).toHaveBeenCalledWith('/MoreSteamAccountManager', undefined);
});
