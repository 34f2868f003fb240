import { t, type TextKey } from '@/core/i18n/texts';
import { readAnswer } from './askSteam';

const messages = { 5: 'mine_password_error', other: 'mine_login_fail' } as const;
const read = (HttpStatusCode: number, ErrorCode: number | undefined, Body: object | null = { token: 1 }) =>
  readAnswer({ HttpStatusCode, ...(ErrorCode !== undefined && { ErrorCode }), Body }, messages);

test.each([0, 1, undefined])('result %s with data is a success', (code) =>
  expect(read(200, code)).toEqual({ token: 1 }),
);

test.each<[string, Parameters<typeof read>, TextKey]>([
  ['a code with a message of its own', [200, 5], 'mine_password_error'],
  ['the same, but Steam wasn’t reached', [500, 5], 'mine_login_fail'],
  ['a success that didn’t reach Steam', [500, 1], 'mine_login_fail'],
  ['a success without data', [200, 0, {}], 'mine_login_fail'],
  ['any other code', [200, 2], 'mine_login_fail'],
])('%s', (_name, given, message) => expect(() => read(...given)).toThrow(t(message)));
