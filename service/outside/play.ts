import { drawPage, escape, pages } from '../core/pages';
import { demoAccounts } from '../world/demoAccounts';
import type { Name } from '../world/terms';

const both = ([chinese, english]: Name) => `${escape(chinese)}<br><small>${escape(english)}</small>`;
const list = (title: Name, rows: string[]) =>
  `<h2>${both(title)}</h2><ul>${rows.map((row) => `<li>${row}</li>`).join('')}</ul>`;

const style = `<style>
  html main { width: min(560px, 92vw); max-height: none; margin: 24px 0 }
  h2 { margin: 20px 0 8px; font-size: 15px } main li + li { margin-top: 10px; padding: 0; border: 0 } a { color: #3959dc }
</style>`;

/** Everything that somebody who tries the app may want to know of the local service. */
pages.push({
  path: '/play',
  draw: (query) => {
    const shown = pages.flatMap(({ path, plays, isOpenedByApp }) => (plays ? [{ path, plays, isOpenedByApp }] : []));
    const accounts = [...demoAccounts]
      .sort(([one], [other]) => one.localeCompare(other))
      .map(([phone, specials]) => `<b>${phone}</b><br>${specials.map(both).join('<br>')}`);
    return drawPage(
      query,
      'Tavrolin',
      `<a href="/">${both(['打开 App', 'Open the app'])}</a>` +
        list(
          ['可登录的手机号（验证码 888888）', 'Phone numbers to log in with (code 888888)'],
          [...accounts, both(['其他任意手机号：新用户', 'Any other number: a new user'])],
        ) +
        list(
          ['App 之外的世界', 'The world outside the app'],
          shown
            .filter(({ isOpenedByApp }) => !isOpenedByApp)
            .map(({ path, plays }) => `<a href="${path}">${both(plays)}</a>`),
        ) +
        list(
          ['由 App 打开的页面', 'Opened by the app when it needs them'],
          shown.filter(({ isOpenedByApp }) => isOpenedByApp).map(({ plays }) => both(plays)),
        ),
      style,
    );
  },
});
