import { depositOf, isFull, place } from './slots';

const item = (AssetId: string) => ({ AssetId, StockId: `s${AssetId}`, Name: '', RefPrice: 1 });
const slots = [
  { ID: 'a', SPName: '' },
  { ID: 'b', SPName: '' },
];

test('an item that is placed again leaves its old slot, and takes the place of another', () => {
  const both = place(place({}, 'a', item('1')), 'b', item('2'));
  expect(isFull(slots, both)).toBe(true);
  const moved = place(both, 'b', item('1'));
  expect(moved).toEqual({ b: item('1') });
  expect([isFull(slots, moved), isFull([], {})]).toEqual([false, false]);
  expect(place(moved, 'b')).toEqual({});
  const info = { SJNum: '7', Materials: slots } as never;
  expect(depositOf(info, 'steam', both)).toEqual({
    SJNum: '7',
    SteamId: 'steam',
    ReceiveOrderMats: [
      { MatId: 'a', AssetId: '1', StockId: 's1' },
      { MatId: 'b', AssetId: '2', StockId: 's2' },
    ],
    PayScene: 4,
  });
});

test('a slot with a number for its id can be emptied, too', () =>
  expect(place(place({}, 7, item('1')), 7)).toEqual({}));
