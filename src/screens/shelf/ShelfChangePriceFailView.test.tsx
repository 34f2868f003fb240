import { screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { renderScreen } from '@/testing/renderScreen';
import ShelfChangePriceFailView from './ShelfChangePriceFailView';

const service = testService();

test('the reasons show even if Steam’s facts about the items never come', async () => {
  service.before('SteamGoods/QueryPreviewAssets', () => new Promise(() => undefined));
  const results = [{ StockId: '1', AssetId: '2', GoodsName: 'Case', Error: 'locked' }];
  renderScreen(<ShelfChangePriceFailView />, { params: { results } });
  await screen.findByText(/locked/);
});
