import { act, waitFor } from '@testing-library/react-native';
import { boxesOf } from '@service/trade/cases/boxes';
import { testService } from '@service/testService';
import type { PagedListProps } from '@/components/lists/PagedList';
import { findItemTypes, type MarketListQuery, type SKUInfo } from '@/core/api/market';
import { renderScreen } from '@/testing/renderScreen';
import { PublishCollectionPurchase } from './grids';

let mockShown: PagedListProps<SKUInfo>['list'];
jest.mock('@/components/lists/PagedList', () => ({
  PagedList: ({ list }: { list: typeof mockShown }) => {
    mockShown = list;
    return null;
  },
}));

test('all cases are found, also when the server sends fewer items at once than asked for', async () => {
  const service = testService();
  const cases = boxesOf(service.world).filter(({ type, items }) => type && items.length);
  service.before(findItemTypes.path, ({ sent }) => {
    const query = sent as MarketListQuery;
    query.PageSize = Math.min(query.PageSize, 20);
  });
  renderScreen(<PublishCollectionPurchase query={{ GameId: '730' }} onClear={undefined} />);
  await waitFor(() => expect(mockShown.isLoading).toBe(false));
  while (!mockShown.isEnd) await act(async () => void (await mockShown.loadNext()));
  expect(mockShown.rows.length).toBe(cases.length);
});
