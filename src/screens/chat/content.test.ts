import { handleImageAndTextContent, handleMsgContent, relatedQuestions } from './content';
import { customEmojiMap, emojiMap } from './emoji';

test.each<[string, string[], string[]]>([
  ['您好[/smile]', ['text 您好', 'emoji [/smile]'], []],
  [
    'a link https://a.example/x?y=1[/smile] and more',
    ['text a link ', 'link https://a.example/x?y=1', 'emoji [/smile]', 'text  and more'],
    [],
  ],
  ['look //a.example/b.png?size=1 2', ['text look '], ['//a.example/b.png?size=1 2']],
  ['https://a.example/b.png', ['link https://a.example/b.png'], []],
  ['&amp;lt;b&amp;gt;bold&amp;lt;/b&amp;gt; &amp; plain', ['text bold & plain'], []],
  ['1 < 2 and 3 > 2', ['text 1 < 2 and 3 > 2'], []],
  ['金额&ge;100元 &rarr; 提现', ['text 金额≥100元 → 提现'], []],
  ['  ', [], []],
])('"%s" is read', (Content, line, pictures) => {
  const read = handleMsgContent({ Content, ContentType: 1 });
  expect(read.line.map(({ kind, text }) => `${kind} ${text}`)).toEqual(line);
  expect(read.pictures).toEqual(pictures);
});

test('a picture and a video are what they are called, whatever their address looks like', () => {
  const [picture, video] = ['https://a.example/b.jpg', '//a.example/c.mp4'];
  expect(handleMsgContent({ Content: picture, ContentType: 2 })).toEqual({ line: [], pictures: [picture] });
  expect(handleMsgContent({ Content: video, ContentType: 3 }).video).toBe(`https:${video}`);
  expect(handleMsgContent({ Content: 'not there', ContentType: 3 }).line).toHaveLength(1);
});

test('HTML gets whole addresses, and a picture for an emoji code at its beginning only', () => {
  expect(handleImageAndTextContent('[/hi_kf]&lt;img src="//a.example/b.png"&gt;[/hi_kf]')).toBe(
    `<img src="${customEmojiMap.get('[/hi_kf]')}" /><img src="https://a.example/b.png">[/hi_kf]`,
  );
});

test('the two emoji tables share no code', () => {
  expect(emojiMap.get('[/thumbsup]')).toMatch(/\/emoji\/thumbsup\.png$/);
  expect(customEmojiMap.get('[/thumbsup_kf]')).toMatch(/\/manage\/28\.png$/);
  expect(customEmojiMap.get('[/awkward_kf]')).toMatch(/\/manage\/33\.png$/);
  expect(emojiMap.get('[smile]')).toBeUndefined();
});

test.each([
  ['{"Pid":"1","RelatedQuestion":{"1":"What. Why?","2":"How?"}}', ['What. Why?', 'How?']],
  ['{"Pid":"1","RelatedQuestion":{}}', []],
  ['{"Pid":"1"}', []],
  ['0', []],
  ['', []],
])('the questions of %s', (AdditionContent, questions) =>
  expect(relatedQuestions({ AdditionContent })).toEqual(questions),
);
