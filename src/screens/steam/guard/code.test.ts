import { generateSteamGuardCodeForTime } from './code';

// Made with another implementation. The first four have the highest bit of their number set, the last hasn't.
test.each([
  [0, 'GG5F5'],
  [30, 'PV9M4'],
  [59, 'PV9M4'],
  [1_700_000_000, 'R87JJ'],
  [60, 'B26KJ'],
])('the code at %s', async (seconds, code) => {
  expect(await generateSteamGuardCodeForTime(seconds, 'MTIzNDU2Nzg5MDEyMzQ1Njc4OTA=')).toBe(code);
});
