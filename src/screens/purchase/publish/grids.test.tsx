import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { boxesOf } from '@service/trade/cases/boxes';
import { reply, testService } from '@service/testService';
import type { PagedListProps } from '@/components/lists/PagedList';
import { findItemTypes, type MarketListQuery, type SKUInfo } from '@/core/api/market';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { checkPublishing } from '../api';
import { PublishCollectionPurchase, PublishNormalPurchase } from './grids';

const query = { GameId: '730', GoodsName: '', Sort: 1, SortType: 2 };

let mockShown: PagedListProps<SKUInfo>['list'];
jest.mock('@/components/lists/PagedList', () => ({
  PagedList: ({ list, renderRow }: PagedListProps<SKUInfo>) => {
    mockShown = list;
    const [first, second] = list.rows;
    return (
      <>
        {first && renderRow(first, 0)}
        {second && renderRow(second, 1)}
      </>
    );
  },
}));

test('all cases are found, also when the server sends fewer items at once than asked for', async () => {
  const service = testService();
  const cases = boxesOf(service.world).filter(({ type, items }) => type && items.length);
  service.before(findItemTypes.path, ({ sent }) => {
    const query = sent as MarketListQuery;
    query.PageSize = Math.min(query.PageSize, 20);
  });
  renderScreen(<PublishCollectionPurchase query={query} onClear={undefined} />);
  await waitFor(() => expect(mockShown.isLoading).toBe(false));
  while (!mockShown.isEnd) await act(async () => void (await mockShown.loadNext()));
  expect(mockShown.rows.length).toBe(cases.length);
});

test('what is asked for is the item type of the row, whatever the row’s own id is', async () => {
  const service = testService();
  const push = jest.spyOn(Router, 'push').mockImplementation();
  service.before(findItemTypes.path, () =>
    reply({ PageResult: [{ Id: 'row', GoodsNum: 'type', GoodsName: 'AK-47' }], TotalRecord: 1 }),
  );
  service.before(checkPublishing.path, ({ sent }) => {
    expect(sent).toEqual({ PresettingGoodsId: 'type' });
    return reply({ IsJumpMiddlePage: false });
  });
  renderScreen(<PublishNormalPurchase query={query} onClear={undefined} />);
  fireEvent.press((await screen.findAllByLabelText('AK-47'))[0]!);
  await waitFor(() => expect(push).toHaveBeenCalled());
  expect(push.mock.lastCall![1]).toMatchObject({ skuInfo: { PresettingGoodsId: 'type' } });
});
