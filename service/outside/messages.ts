import { drawPage, escape, pages } from '../core/pages';
import type { World } from '../world';
import { serverTime } from '../world/time';

/** A text message that the platform has sent. Nobody has the phone, so it is shown where the person at the screen can read it. */
export interface TextMessage {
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

/** Tells of each new message, until the answer is called. */
export function hearTexts(world: World, listener: Listener): () => void {
  const { listeners } = messagesOf(world);
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

pages.push({
  path: '/messages',
  draw: (query, { world }) => {
    const rows = messagesOf(world).sent.map(
      ({ to, text, at }) => `<li><small>${escape(at)} · ${escape(to)}</small><p>${escape(text)}</p></li>`,
    );
    return drawPage(
      query,
      '短信 · Text messages',
      `<ul>${rows.join('') || '<li>还没有短信 · No messages yet</li>'}</ul>`,
      '<meta http-equiv="refresh" content="3">',
    );
  },
});
