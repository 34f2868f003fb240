import { renderHook, waitFor } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { writeCode } from '@service/records/shareCodes';
import { connection } from '@/core/net/connection';
import { WEBSITE } from '@/core/settings';
import { stored } from '@/core/store';
import { navigationRef, Router } from '@/core/navigation/router';
import { useLinks } from './useLinks';

const service = testService();
const listing = [...service.world.listings.values()].find(({ trade, state }) => trade === 'sale' && state === 'live')!;
const mockLink = jest.fn<string | null, []>();
jest.mock('@/platform/links', () => ({ startLink: async () => mockLink(), onLink: () => () => undefined }));
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
jest.spyOn(Router, 'getCurrentRouteName').mockReturnValue('/HomeContainer');
jest.spyOn(Router, 'getLastRouteName').mockReturnValue('/HomeContainer');
const opened = jest.spyOn(Router, 'push').mockImplementation(() => undefined);

test('a share link outlives a reload at the consent and a failed look-up, until it has opened', async () => {
  mockLink.mockReturnValueOnce(`${WEBSITE}/share/${writeCode(0, listing.num)}`).mockReturnValue(null);
  const { unmount } = renderHook(useLinks);
  await waitFor(() => expect(stored.has('WaitingLinkKey')).toBe(true));
  unmount();
  expect(service.seen).toEqual([]);

  stored.set('AGREEMENTPOLICYEDITINGTIME', 'true');
  service.isLost = true;
  renderHook(useLinks);
  await waitFor(() => expect(connection.isLost).toBe(true));
  expect(opened).not.toHaveBeenCalled();

  service.isLost = false;
  connection.found(false);
  await waitFor(() => expect(opened).toHaveBeenCalledWith('/GoodsDetail', expect.anything()));
  await waitFor(() => expect(stored.has('WaitingLinkKey')).toBe(false));
});
