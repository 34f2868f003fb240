import { readQuery } from './dispatch';

test('the lists of a query hold what was sent, whatever their names and numbers are', () => {
  expect({ ...readQuery({ 'ids[0]': '3', 'ids[1]': '5', game: '730' }) }).toEqual({ ids: ['3', '5'], game: '730' });
  expect(readQuery({ 'ids[4000000000]': '5' }).ids).toEqual(['5']);
  readQuery({ '__proto__[0]': 'x', 'constructor[0]': 'x' });
  expect([][0]).toBeUndefined();
});
