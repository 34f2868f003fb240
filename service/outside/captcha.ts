import { getLimitCaptcha, liftLimit } from '@/core/api/login';
import { serve, gates, Refusal } from '../core/dispatch';
import { drawChoices, drawPage, pages } from '../core/pages';
import type { World } from '../world';
import { randomFrom } from '../world/random';

export const captchaAppId = '190000001';

const ticket = 'solved';

/** Whether a captcha's solution is right. */
export const isSolved = (given: string | undefined): boolean => given === ticket;

pages.push({
  path: '/captcha',
  plays: ['安全验证', 'The captcha'],
  isOpenedByApp: true,
  draw: (query) =>
    drawChoices(
      query,
      ['安全验证', 'Security check'],
      ['请选择验证结果', 'Choose how it ends'],
      [
        { name: ['验证成功', 'Solve it'], says: { ret: 0, ticket, randstr: '@local' } },
        { name: ['提交错误答案', 'Solve it wrongly'], says: { ret: 0, ticket: 'wrong', randstr: '@local' } },
        { name: ['关闭', 'Close it'], says: { ret: 2 } },
      ],
    ),
});

/** The service's script, which shows that page. */
pages.push({
  path: '/captcha.js',
  type: 'text/javascript',
  draw: (_query, { origin }) => `
window.TencentCaptcha = class {
  constructor(appId, onEnd, { userLanguage }) {
    this.language = userLanguage === 'en' ? 1 : 2;
    addEventListener('message', ({ data }) => onEnd(JSON.parse(data)));
  }
  show() {
    const frame = document.createElement('iframe');
    const theme = getComputedStyle(document.documentElement).colorScheme;
    frame.src = \`${origin}/captcha?theme=\${theme}&language=\${this.language}\`;
    frame.style = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0';
    document.body.append(frame);
  }
};`,
});

/** The id of the limit in force; empty without one. */
const limits = (world: World) => world.part('limit', () => ({ guid: '' }));

/** Makes the market's calls answer 429 until a captcha has been solved. */
export function setLimit(world: World): void {
  limits(world).guid = randomFrom(String(Date.now())).digits(16);
}

gates.push((path, { world }) => {
  const { guid } = limits(world);
  if (guid && path.startsWith('SteamGoods/')) throw new Refusal(429, guid);
});

serve(getLimitCaptcha, () => ({ TCaptchaConfigAppId: captchaAppId }));
serve(liftLimit, ({ Guid, Ticket }, { world }) => {
  const limit = limits(world);
  if (limit.guid && (!isSolved(Ticket) || Guid !== limit.guid)) return false;
  limit.guid = '';
  return true;
});

pages.push({
  path: '/limit',
  plays: ['请求受限：下一次查看市场需要安全验证', 'Request limit: the market asks for a captcha next time'],
  draw: (query, { world }) => {
    setLimit(world);
    return drawPage(
      query,
      '请求受限 · Request limit',
      '<p>下一次查看市场需要安全验证。</p><p>The market asks for a captcha next time.</p>',
    );
  },
});
