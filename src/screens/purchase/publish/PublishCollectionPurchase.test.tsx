import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { findItemTypes, type MarketListQuery } from '@/core/api/market';
import { renderScreen } from '@/testing/renderScreen';
import { PublishCollectionPurchase } from './grids';

test('cases show, though the first items come from none', async () => {
  const service = testService();
  const items = Array.from({ length: 41 }, (_, at) => ({ GoodsNum: `${at}`, GoodsName: `Sticker ${at}` }));
  const last = { ...items.pop()!, BoxGoodsModel: { GoodsNum: 'case', GoodsName: 'Prisma Case' } };
  service.before(findItemTypes.path, ({ sent }) => {
    const { PageIndex } = sent as MarketListQuery;
    // However many the app asks for.
    return reply({ PageResult: [...items, last].slice((PageIndex - 1) * 20, PageIndex * 20), TotalRecord: 41 });
  });
  renderScreen(
    <PublishCollectionPurchase query={{ GameId: '730', GoodsName: '', Sort: 1, SortType: 2 }} onClear={undefined} />,
  );
  await screen.findAllByLabelText('Prisma Case');
});
