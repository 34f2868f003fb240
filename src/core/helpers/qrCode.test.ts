import { qrCode } from './qrCode';

test('a short text has 21 dots on each side, and one in the first corner', () => {
  const { size, path } = qrCode('1');
  expect(size).toBe(21);
  expect(path).toMatch(/^M0 0h/);
});
