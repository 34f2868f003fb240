import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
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
