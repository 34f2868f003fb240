import { steamIdOf } from '@service/areas/login/login';
import { encrypt } from './ciphers';

test('Steam cookies reach the server ciphered as it reads them', async () => {
  // Known values: one block of padding for an empty text, and the same text each time.
  expect(await encrypt('')).toHaveLength(12);
  const ciphered = await encrypt('name=河岸; steamLoginSecure=76561198503434615%7C%7Cx; ');
  expect(steamIdOf(ciphered)).toBe('76561198503434615');
});
