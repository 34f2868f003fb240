import { cleanHtml, htmlDecode, removeHtmlTags } from './html';

test.each([
  ['<p class="a">x</p><pre>y</pre>', '<div class="a">x</div><pre>y</pre>'],
  ['step>1 <b>2</b>', 'step>1 <b>2</b>'],
  [`<img src='//img.test/a.png' onerror="alert(1)">`, '<img src="https://img.test/a.png">'],
  ['<a href="https://a.test/?x=1&amp;y=2" onclick=go()>a</a>', '<a href="https://a.test/?x=1&amp;y=2">a</a>'],
  ['<a href=" javascript:alert(1)">a</a>', '<a>a</a>'],
  ['<a href="java&#115;cript:alert(1)">a</a>', '<a>a</a>'],
  ['<script>alert(1)</script>x', 'x'],
  ['<scr<script></script>ipt>alert(1)</script>', 'alert(1)'],
  ['<style><a title="</style><img src=x onerror=alert(1)>">', '<img>">'],
  [
    '<b title="</b><img src=x onerror=alert(1)>">x</b>',
    '<b title="&lt;/b&gt;&lt;img src=x onerror=alert(1)&gt;">x</b>',
  ],
  ['<svg/onload=alert(1)>', ''],
  ['<img src=x onerror=alert(1)//', '&lt;img src=x onerror=alert(1)//'],
  [null, ''],
])('%s is shown as %s', (html, clean) => expect(cleanHtml(html)).toBe(clean));

test('plain text of a tip', () => {
  const tip = '<p>A<br/>B</p>';
  expect(removeHtmlTags(tip, { preserveNewlines: true, preserveSpace: true, maxConsecutiveNewlines: 1 })).toBe(
    'A\nB\n',
  );
  expect(removeHtmlTags('A<br>\n <br>\n\nB', { preserveNewlines: true })).toBe('A\n\nB');
  expect(removeHtmlTags(tip)).toBe('AB');
  expect(removeHtmlTags(' &lt;b&gt;A&lt;/b&gt;&nbsp; B&#39;s ')).toBe("A B's");
});

test('entities are decoded once', () =>
  expect(htmlDecode('&amp;lt; &#x4E2D;&#25991; &unknown; &#9999999;')).toBe('&lt; 中文 &unknown; &#9999999;'));
