import type { GoodsPagerParams } from '@/trade/listings/goodsPager';
import { pagesOf, withNew, withNewPrices, withoutListing, type GoodsPage } from './pages';
import { subjectOf } from './subject';

const row = (num: string) => ({ GoodsNum: num, StockId: `s${num}` });
const pager = (...nums: string[]): GoodsPagerParams => ({ datas: nums.map(row), type: 'buy', from: 'SKU' });
const shown = (pages: readonly GoodsPage[]) => pages.map(({ params }) => subjectOf(params).num);

it('keeps every page in its place, whatever the list holds by now', () => {
  const pages = pagesOf(pager('1', '2', '3'));
  // The list was sorted anew and has lost the second: only what is new is added, at the end.
  const more = withNew(pages, pager('9', '3', '1', '8'));
  expect(shown(more)).toEqual(['1', '2', '3', '9', '8']);
  expect(more.slice(0, 3)).toEqual(pages);
  expect(withNew(more, pager('8', '9'))).toBe(more);
});

it('goes on with the new number after a price change, and doesn’t take it for another listing', () => {
  const pages = pagesOf(pager('1', '2'));
  const changed = withNewPrices(pages, [
    { StockId: 'sX', TradeTypes: [1], SellGoodsNum: '7' },
    { StockId: 's2', TradeTypes: [1], SellGoodsNum: '20' },
  ]);
  expect(shown(changed)).toEqual(['1', '20']);
  expect(changed[0]).toBe(pages[0]);
  expect(shown(withNew(changed, pager('1', '20', '3')))).toEqual(['1', '20', '3']);
  expect(withNewPrices(pages, [])).toBe(pages);
});

it('turns to the side that an item is still offered on', () => {
  const [page] = withNewPrices(pagesOf(pager('1')), [{ StockId: 's1', TradeTypes: [2], RentGoodsNum: '5' }]);
  expect(subjectOf(page!.params)).toEqual({ isListing: true, side: 'rent', num: '5' });
});

it('an inventory entry shows its sale, else its rent, and the item alone when it was taken off', () => {
  const entry = { AssetId: 'a', StockId: 's', Status: 2, SellGoodsNum: '1', RentGoodsNum: '2' };
  const both = pagesOf({ datas: [entry], type: 'buy', from: '库存' });
  const subject = (pages: readonly GoodsPage[]) => subjectOf(pages[0]!.params);
  expect(subject(both)).toMatchObject({ side: 'buy', num: '1' });
  expect(subject(withoutListing(both, '1'))).toMatchObject({ isListing: false });
  expect(subject(withoutListing(both, '2'))).toMatchObject({ side: 'buy', num: '1' });
  expect(subject(pagesOf({ datas: [{ ...entry, SellGoodsNum: '' }], type: 'buy', from: '库存' }))).toMatchObject({
    side: 'rent',
    num: '2',
  });
});

it.each(['订单', '分享1', '扫一扫1', '产物'])('“%s” leads to an item that isn’t offered', (from) => {
  expect(subjectOf({ goodsInfo: { AssetId: '1', GoodsId: '2', GoodsNum: '3' }, type: 'buy', from }).isListing).toBe(
    false,
  );
});
