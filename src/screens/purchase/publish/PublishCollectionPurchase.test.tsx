import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { findItemTypes, type MarketListQuery } from '@/core/api/market';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { PublishCollectionPurchase } from './grids';

const service = testService();

/** Opens the page, with so many stickers, and a case behind them, or another one before them, too. */
function open(stickers: number, ...before: object[]) {
  // Servers may send an empty record for “none”.
  const items = Array.from({ length: stickers }, (_, at) => ({ GoodsNum: `${at}`, BoxGoodsModel: at % 2 ? {} : null }));
  const last = { GoodsNum: 'gun', GoodsName: 'AK-47', BoxGoodsModel: { GoodsNum: 'case', GoodsName: 'Prisma Case' } };
  service.seen = [];
  service.before(findItemTypes.path, ({ sent }) => {
    const { PageIndex } = sent as MarketListQuery;
    // However many the app asks for.
    const PageResult = [...before, ...items, last].slice((PageIndex - 1) * 100, PageIndex * 100);
    return reply({ PageResult, TotalRecord: stickers + 1 });
  });
  const query = { GameId: '730', GoodsName: '', Sort: 1, SortType: 2 };
  renderScreen(<PublishCollectionPurchase query={query} onClear={undefined} />);
}

test('cases show, though the first items come from none', async () => {
  open(250);
  await screen.findAllByLabelText('Prisma Case');
});

test('where only stickers fit, the search for cases comes to an end', async () => {
  open(5000);
  await screen.findByText(t('nothing_fits'));
  expect(service.count(findItemTypes.path)).toBe(6);
});

test('where only stickers follow a case, the list ends', async () => {
  open(5000, { GoodsNum: 'pistol', BoxGoodsModel: { GoodsNum: 'first', GoodsName: 'Gamma Case' } });
  const [found] = await screen.findAllByLabelText('Gamma Case');
  const toEnd = { contentOffset: { y: 0 }, contentSize: { height: 300 }, layoutMeasurement: { height: 600 } };
  for (let scrolls = 0; scrolls < 9; scrolls++)
    await act(async () => void fireEvent.scroll(found!, { nativeEvent: toEnd }));
  expect(service.count(findItemTypes.path)).toBe(7);
});
