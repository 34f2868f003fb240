import type { ChatMessage } from './api';
import { entryOf, hasTime, messagesIn } from './chatRecords';

const record = { AppType: 1, DialogType: 1, Content: 'hello', CreateTime: '2024-05-02 09:15:00' } as ChatMessage;

test.each([
  ['a page', JSON.stringify([record]), 2, 1],
  ['messages in one go', JSON.stringify([record, record]), 1, 2],
  ['an empty page', '[]', 2, 0],
  ['an empty page in a record', '{"List":[]}', 2, 0],
  ['a text of two brackets', '[]', 1, undefined],
  ['a list of something else', '[1,2]', 1, undefined],
  ['a number', '123', 1, undefined],
  ['an emoji', '[/smile]', 1, undefined],
])('%s', (_what, Content, DialogType, count) =>
  expect(messagesIn({ ...record, Content, DialogType })?.length).toBe(count),
);

test('the time stands above the first message, and after ten minutes', () => {
  const [first, soon, late] = ['09:15:00', '09:24:59', '09:34:59'].map((time) =>
    entryOf({ ...record, CreateTime: `2024-05-02 ${time}` }),
  );
  expect([hasTime(first!, undefined), hasTime(soon!, first), hasTime(late!, soon)]).toEqual([true, false, true]);
});
