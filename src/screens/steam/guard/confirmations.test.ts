import { reply, testService } from '@service/testService';
import { confirmationRows, needsLogin, settleConfirmations, splitHeadline } from './confirmations';

const service = testService();
const sent = { SteamId: '1', Content: { DeviceId: '' } };
const answer = (Confirmation: object, ErrorCode = 1) =>
  ({ HttpStatusCode: 200, ErrorCode, Body: { Confirmation } }) as never;
const row = (type: number) => ({ id: `${type}`, type });

test('a list that Steam doesn’t have yet is asked for four times at most', async () => {
  const answers = [answer({ success: false }), answer({ success: true, conf: [row(2), row(3)] })];
  service.before('SteamApi/QueryConfirmations', () => reply(answers.shift() ?? answer({ success: false })));
  const { signal } = new AbortController();
  const found = await settleConfirmations(answer({ success: false }), sent, signal);
  expect(confirmationRows(found)).toEqual([row(3)]);

  service.seen.length = 0;
  await expect(settleConfirmations(answer({ success: false }), sent, signal)).rejects.toMatchObject({ shown: false });
  expect(service.count('SteamApi/QueryConfirmations')).toBe(3);
});

test.each([
  ['Steam’s own word', answer({ success: false, needauth: true }), true],
  ['its code, whatever else is there', answer({ success: true }, 15), true],
  ['a list', answer({ success: true, needauth: false }), false],
])('whether the login has run out, by %s', async (_name, given, isSignedOut) => {
  expect(needsLogin(given)).toBe(isSignedOut);
  expect(await settleConfirmations(given, sent, new AbortController().signal)).toBe(given);
});

test.each([
  ['以 ¥ 12.50 出售', ['以 ', '¥ 12.50', ' 出售']],
  ['Sell for 1,204.00€', ['Sell for ', '1,204.00€', '']],
  ['Change the phone number', ['Change the phone number', '', '']],
])('the price in "%s"', (headline, parts) => expect(splitHeadline(headline)).toEqual(parts));
