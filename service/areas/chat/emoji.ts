/*
 * Draws the chat's emoji as SVG and registers each one as a page under the paths from the chat
 * screen's name lists. Common emoji are put together from eyes, a mouth and an optional extra on a
 * round face, or from a hand outline on the same disc. Service emoji are a smaller face above a
 * Chinese label. Everything is drawn once while the module loads, so a request only hands out a
 * finished string.
 */
import { commonEmoji, commonEmojiPath, serviceEmoji, serviceEmojiPath } from '@/screens/chat/emojiNames';
import { pages } from '@service/core/pages';

/** Simple faces for the chat's emoji, as SVG of 64 × 64. */

const line = 'fill="none" stroke="#5b3a12" stroke-width="3.5" stroke-linecap="round" stroke-linejoin="round"';
const heart = (x: number, y: number) =>
  `<path transform="translate(${x} ${y})" fill="#e8397a" d="M0 5C-9-2-5-9 0-4 5-9 9-2 0 5Z"/>`;

/**
 * Each pair sits around x 22 and 42 in the upper half, and the mouths keep to the lower half, so
 * they can be combined freely.
 */
const eyes = {
  open: '<g fill="#5b3a12"><circle cx="22" cy="27" r="3.6"/><circle cx="42" cy="27" r="3.6"/></g>',
  happy: `<path ${line} d="M17 28q5-7 10 0M37 28q5-7 10 0"/>`,
  closed: `<path ${line} d="M17 26q5 6 10 0M37 26q5 6 10 0"/>`,
  wink: `<circle cx="22" cy="27" r="3.6" fill="#5b3a12"/><path ${line} d="M37 28q5-6 10 0"/>`,
  hearts: heart(22, 27) + heart(42, 27),
  wide: '<g fill="#fff" stroke="#5b3a12" stroke-width="2"><circle cx="22" cy="26" r="6"/><circle cx="42" cy="26" r="6"/></g><g fill="#5b3a12"><circle cx="22" cy="26" r="2.4"/><circle cx="42" cy="26" r="2.4"/></g>',
  cross: `<path ${line} d="M16 20l10 5M48 20l-10 5"/><g fill="#5b3a12"><circle cx="23" cy="30" r="3"/><circle cx="41" cy="30" r="3"/></g>`,
  glasses: '<path fill="#26282e" d="M10 21h44v4h-3q-1 10-9 10t-8-9h-4q0 9-8 9t-9-10h-3Z"/>',
};
const mouths = {
  smile: `<path ${line} d="M20 40q12 11 24 0"/>`,
  laugh: '<path fill="#7a2e1a" d="M17 38h30q-2 15-15 15T17 38Z"/><path fill="#fff" d="M20 38h24v4H20Z"/>',
  grin: '<path fill="#fff" stroke="#5b3a12" stroke-width="2.5" d="M18 39h28q-3 11-14 11T18 39Z"/>',
  smirk: `<path ${line} d="M25 45q12 2 18-6"/>`,
  small: `<path ${line} d="M27 45h10"/>`,
  sad: `<path ${line} d="M22 48q10-9 20 0"/>`,
  kiss: `<path ${line} d="M30 39q6 2 1 4 6 2 0 5"/>${heart(47, 44)}`,
  tongue: `<path ${line} d="M20 40q12 9 24 0"/><path fill="#f0508c" d="M28 44h10v6q-5 7-10 0Z"/>`,
  cry: '<ellipse cx="32" cy="47" rx="7" ry="5" fill="#7a2e1a"/>',
  scream: '<ellipse cx="32" cy="47" rx="6" ry="9" fill="#7a2e1a"/>',
  mask: '<path fill="#eef4ff" stroke="#9bb3dd" stroke-width="1.5" d="M12 37q20-7 40 0v10q-20 14-40 0Z"/>',
};
const blush = '<g fill="#ff7a59" opacity=".55"><circle cx="14" cy="37" r="5"/><circle cx="50" cy="37" r="5"/></g>';
const tears = '<g fill="#4aa8ff"><path d="M17 32q-6 11 0 12t0-12ZM47 32q6 11 0 12t0-12Z"/></g>';
const sweat = '<path fill="#4aa8ff" d="M51 9q-8 13 0 14t0-14Z"/>';

/**
 * The first two are keys of the tables above, so a misspelt part fails to compile. The third is
 * raw SVG.
 */
type Look = readonly [eyes: keyof typeof eyes, mouth: keyof typeof mouths, more?: string];

const faces: Record<string, Look> = {
  smile: ['happy', 'smile', blush],
  laughing: ['closed', 'laugh'],
  blush: ['happy', 'smile', blush],
  heart_eyes: ['hearts', 'laugh'],
  smirk: ['open', 'smirk'],
  flushed: ['wide', 'small', blush],
  grin: ['happy', 'grin'],
  kissing_smiling_eyes: ['happy', 'kiss'],
  wink: ['wink', 'smile'],
  kissing_closed_eyes: ['closed', 'kiss', blush],
  stuck_out_tongue_winking_eye: ['wink', 'tongue'],
  sleeping: ['closed', 'cry'],
  worried: ['open', 'sad'],
  sweat_smile: ['happy', 'laugh', sweat],
  cold_sweat: ['open', 'sad', sweat],
  joy: ['happy', 'laugh', tears],
  sob: ['closed', 'cry', tears],
  angry: ['cross', 'sad'],
  mask: ['open', 'mask'],
  scream: ['wide', 'scream'],
  sunglasses: ['glasses', 'smile'],
};

/**
 * SVG paints in order: the extra lies on the disc but under the eyes and the mouth.
 */
const face = ([look, mouth, more = '']: Look) =>
  `<circle cx="32" cy="32" r="29" fill="#ffd25c" stroke="#f0a92e" stroke-width="2"/>${more}${eyes[look]}${mouths[mouth]}`;

const hands: Record<string, string> = {
  thumbsup:
    'M7 10v12M15 5.9 14 10h5.8a2 2 0 0 1 2 2.6l-2.4 8a2 2 0 0 1-1.9 1.4H4a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2h2.8a2 2 0 0 0 1.8-1.1L12 2a3.1 3.1 0 0 1 3 3.9Z',
  clap: 'M18 11V6a2 2 0 0 0-4 0M14 10V4a2 2 0 0 0-4 0v2M10 10.5V6a2 2 0 0 0-4 0v8M18 8a2 2 0 1 1 4 0v6a8 8 0 0 1-8 8h-2c-2.8 0-4.5-.9-6-2.3l-3.6-3.6a2 2 0 0 1 2.8-2.9L7 15',
  ok_hand: 'M20 6 9 17l-5-5',
};
/**
 * The outlines are drawn within 24 × 24. Scaled by 1.5 they take 36, and the shift of 14 centres
 * them: 14 + 36 + 14 = 64.
 */
const hand = (path: string) =>
  `<circle cx="32" cy="32" r="29" fill="#ffd25c" stroke="#f0a92e" stroke-width="2"/><path transform="translate(14 14) scale(1.5)" fill="none" stroke="#5b3a12" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" d="${path}"/>`;

/**
 * Drawings use 64 units across, while the picture's own size is twice that: a height of 64 gives
 * 128 × 128.
 */
const svg = (height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="128" height="${height * 2}" viewBox="0 0 64 ${height}">${body}</svg>`;

/**
 * Matched to serviceEmoji by position, so both lists must keep the same order and length.
 */
const words =
  '微笑 欢迎 明白 放心 联系中 鞠躬 已派发 开心 比心 送花 好评 委屈 嘿嘿 在这里 您好 抱抱 马上 看这里 稍等 好的 为您服务 合作愉快 抱歉 请说 流泪 谢谢 在的 点赞 在线 收到 等待中 已安排 尴尬'.split(
    ' ',
  );
const sad = new Set(['grievance', 'sorry', 'tears']);

/**
 * The paths end in .png though the content is SVG; the type given here tells the browser what it
 * gets.
 */
const add = (path: string, drawing: string) => pages.push({ path, type: 'image/svg+xml', draw: () => drawing });

// Hands are looked up first. A name found in neither table would throw here and keep the module
// from loading.
for (const name of commonEmoji)
  add(`${commonEmojiPath}/${name}.png`, svg(64, hands[name] ? hand(hands[name]) : face(faces[name]!)));

serviceEmoji.forEach((name, at) => {
  // Sad names get the same face, and only `tears` has drops. The others alternate by position:
  // index 0 smiles, index 1 laughs.
  const look: Look = sad.has(name)
    ? ['open', 'sad', name === 'tears' ? tears : '']
    : ['happy', at % 2 ? 'laugh' : 'smile', blush];
  // The stroke is painted before the fill, so the white outline stays behind the letters and sets
  // them off from the face.
  const label = `<text x="32" y="59" text-anchor="middle" font-family="system-ui,sans-serif" font-size="10" font-weight="700" fill="#3959dc" stroke="#fff" stroke-width="3" paint-order="stroke">${words[at]}</text>`;
  // Files count from 1, so index 0 becomes 1.png. At .72 the face is about 46 wide: a shift of 9
  // centres it and leaves the bottom free for the label.
  add(
    `${serviceEmojiPath}/${at + 1}.png`,
    svg(64, `<g transform="translate(9 1) scale(.72)">${face(look)}</g>${label}`),
  );
});
