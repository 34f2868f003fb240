import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { latestReload, reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { AttentListView } from './AttentListView';
import { CollectListView } from './CollectListView';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([
  ['listings', AttentListView, 'FavoriteId', 'Customer/GetFavoritePagesList', 'Customer/RemoveFavoriteNew'],
  ['item types', CollectListView, 'CollectionId', 'Customer/GetUserCollections', 'Customer/RemoveCollectionsNew'],
])('%s are removed by their ids as the server writes them', async (_name, List, id, list, remove) => {
  signIn(service.world.userByPhone(demoPhone).id);
  const rows = [12, 13].map((number) => ({ [id]: number, GoodsName: `Item ${number}`, GoodsType: 1, Status: 8 }));
  service.before(list, () => reply({ PageResult: rows, TotalRecord: 2 }));
  service.before(remove, () => reply(null));
  renderScreen(<List isManage />);
  await screen.findByText('Item 12');
  fireEvent.press(screen.getByText(t('sale_select_all')));
  await act(async () => fireEvent.press(screen.getByText(t('sy_delete'))));
  await waitFor(() => expect(service.seen.find(({ path }) => path === remove)?.sent).toEqual([12, 13]));
});

test.each(['comes', 'is lost'])(
  'rows that come up while all others are removed stay unselected: the response %s',
  async (response) => {
    const list = 'Customer/GetFavoritePagesList';
    const remove = 'Customer/RemoveFavoriteNew';
    signIn(service.world.userByPhone(demoPhone).id);
    let ids = [12, 13];
    service.before(list, () =>
      reply({
        PageResult: ids.map((FavoriteId) => ({ FavoriteId, GoodsName: `Item ${FavoriteId}`, GoodsType: 1, Status: 8 })),
        TotalRecord: 2,
      }),
    );
    let answer = () => {};
    service.before(remove, async () => {
      ids = [14, 15];
      await new Promise<void>((resolve) => (answer = resolve));
      return reply(null);
    });
    if (response === 'is lost') service.loseAnswer(remove);
    renderScreen(<AttentListView isManage />);
    await screen.findByText('Item 12');
    fireEvent.press(screen.getByText(t('sale_select_all')));
    await act(async () => fireEvent.press(screen.getByText(t('sy_delete'))));
    await act(async () => reload());
    await screen.findByText('Item 14');
    await act(async () => answer());
    await waitFor(() => expect(screen.getByText('0/2')).toBeTruthy());
  },
);

test('selected rows stay selected when the request to remove them gets lost', async () => {
  const remove = 'Customer/RemoveFavoriteNew';
  signIn(service.world.userByPhone(demoPhone).id);
  const PageResult = [12, 13, 14].map((FavoriteId) => ({ FavoriteId, GoodsName: `Item ${FavoriteId}`, GoodsType: 1 }));
  service.before('Customer/GetFavoritePagesList', () => reply({ PageResult, TotalRecord: 3 }));
  service.before(remove, () => {
    throw new TypeError('Network request failed');
  });
  renderScreen(<AttentListView isManage />);
  for (const id of [12, 13]) fireEvent.press(await screen.findByText(`Item ${id}`));
  await act(async () => fireEvent.press(screen.getByText(t('sy_delete'))));
  await waitFor(() => expect(service.count(remove)).toBeGreaterThan(0));
  await act(latestReload);
  screen.getByText('2/3');
});
