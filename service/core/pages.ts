import type { World } from '../world';
import type { Name } from '../world/terms';

/**
 * HTML pages of the service. Most play an outside company, and let one choose how it responds. An area adds its own.
 */
interface Page {
  path: string;
  /** What the page plays of the world outside the app. "/play" lists all pages with this text. */
  plays?: Name;
  /** Only the app can open the page, with parameters: "/play" has no link to it. */
  isOpenedByApp?: true;
  draw: (query: Record<string, string>, visit: { world: World; origin: string }) => string;
  /** HTML, unless set. */
  type?: 'application/pdf' | 'image/svg+xml' | 'text/javascript';
}

export const pages: Page[] = [];

/** The language of a page, for `say`. */
export const saying = ({ language = '2' }: Record<string, string>): { language: string } => ({ language });

export const escape = (text: string): string => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** An iframe is transparent only if its colour scheme is that of the page around it. */
const style = `
  :root { color-scheme: light } :root:has(main.dark) { color-scheme: dark }
  body { margin: 0; min-height: 100vh; display: flex; align-items: center; justify-content: center; font: 15px/1.5 system-ui, sans-serif; background: transparent }
  main { box-sizing: border-box; width: min(320px, 86vw); max-height: 86vh; overflow: auto; padding: 24px; border-radius: 16px; background: #fff; color: #262626; box-shadow: 0 8px 40px #0003 }
  main.dark { background: #25272c; color: #e8eaf0 }
  h1 { margin: 0 0 4px; font-size: 18px } p { margin: 0 0 12px; opacity: .75 } ul { margin: 0; padding: 0; list-style: none } li + li { margin-top: 16px; padding-top: 16px; border-top: 1px solid #8884 } button + a { display: inline-block; margin-top: 10px }
  button { display: block; width: 100%; min-height: 44px; margin-top: 10px; border: 1px solid #3959dc55; border-radius: 10px; background: none; color: inherit; font: inherit; cursor: pointer }
  button.first { border: 0; background: #3959dc; color: #fff }`;

/** A click posts the button's `data-say` to the app, after requesting its `data-tell` address, if it has one. */
const script = `addEventListener('click', async ({ target }) => {
  const { say: said, tell } = target.closest('[data-say]')?.dataset ?? {};
  if (tell) await fetch(tell).catch(() => 0);
  if (said) window.ReactNativeWebView ? ReactNativeWebView.postMessage(said) : parent.postMessage(said, '*');
})`;

/** A page with a card, in the app's theme and language. `body` is HTML. */
export const drawPage = (query: Record<string, string>, title: string, body: string, head = ''): string =>
  `<!doctype html><html lang="${query.language === '1' ? 'en' : 'zh'}"><meta charset="utf-8"><meta name="viewport" content="width=device-width">${head}<title>${escape(title)}</title>
<script>${script}</script><style>${style}</style><main class="${query.theme === 'dark' ? 'dark' : ''}"><h1>${escape(title)}</h1>${body}</main></html>`;

interface Choice {
  name: Name;
  /** The message to the app when this button is pressed. */
  says: object;
  /** An address of the service that is requested first. */
  tells?: string;
}

/** A card with a sentence and buttons; the first is the primary one. */
export function drawChoices(
  query: Record<string, string>,
  title: Name,
  text: Name,
  choices: Choice[],
  head = '',
): string {
  const say = (name: Name) => name[query.language === '1' ? 1 : 0];
  const buttons = choices.map(
    ({ name, says, tells }, index) =>
      `<button${index ? '' : ' class="first"'}${tells ? ` data-tell="${escape(tells)}"` : ''} data-say="${escape(JSON.stringify(says))}">${escape(say(name))}</button>`,
  );
  return drawPage(query, say(title), `<p>${escape(say(text))}</p>${buttons.join('')}`, head);
}
