import { drawPage, escape, pages } from '../core/pages';
import type { World } from '../world';
import type { Name } from '../world/terms';
import { serverTime } from '../world/time';

/** A text message that the platform has sent. The app and this page show it, in place of a phone. */
interface TextMessage {
  to: string;
  text: string;
  at: string;
}

type Listener = (message: TextMessage) => void;

const messagesOf = (world: World) =>
  world.part('messages', () => ({ sent: [] as TextMessage[], listeners: new Set<Listener>() }));

export function sendText(world: World, to: string, text: string): void {
  const { sent, listeners } = messagesOf(world);
  const message = { to, text: `【Tavrolin】${text}`, at: serverTime(Date.now()) };
  sent.unshift(message);
  sent.splice(50);
  for (const listener of listeners) listener(message);
}

/** Calls a listener with each new message. Returns the function that removes it. */
export function onText(world: World, listener: Listener): () => void {
  const { listeners } = messagesOf(world);
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** What friends and adverts have told people, such as a code to type. The areas add theirs. */
export const told: ((world: World) => Name)[] = [];

pages.push({
  path: '/messages',
  plays: ['短信', 'Text messages'],
  draw: (query, { world }) => {
    const rows = messagesOf(world).sent.map(
      ({ to, text, at }) => `<li><small>${escape(at)} · ${escape(to)}</small><p>${escape(text)}</p></li>`,
    );
    const codes = told.map((tell) => `<li>${tell(world).map(escape).join('<br>')}</li>`);
    return drawPage(
      query,
      '短信 · Text messages',
      `<ul>${codes.join('')}${rows.join('') || '<li>还没有短信 · No messages yet</li>'}</ul>`,
      '<meta http-equiv="refresh" content="3">',
    );
  },
});
