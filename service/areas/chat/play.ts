/*
 * Registers two pages on which a person acts as the support agents: one lists the chats with a
 * form for each, the other carries out the chosen action and sends the browser back to the list.
 * The `does` value of a form picks the function from `actions`, which changes the same Chat
 * objects that the timed answers use.
 */
import { drawPage, escape, pages } from '@service/core/pages';
import { askForRating, chatsOf, endDialog, speakAsAgent, type Chat } from './chat';

/** Here somebody writes in the agents' place. */

const style = `<style>
  html main { width: min(560px, 92vw); max-height: none; margin: 24px 0 }
  form { margin: 0 0 16px; padding: 12px; border: 1px solid #8884; border-radius: 10px } form p { margin: 0 }
  input { box-sizing: border-box; width: 100%; min-height: 40px; margin-top: 8px; padding: 0 10px; border: 1px solid #8886; border-radius: 8px; font: inherit }
  div { display: flex; gap: 8px }
</style>`;

const actions: Record<string, (chat: Chat, text: string) => void> = {
  say: (chat, text) => {
    // Set even when no text was written, so an empty message is enough to silence the timed
    // answers. They stay off until a new dialog begins.
    chat.isByHand = true;
    if (text) speakAsAgent(chat, text);
  },
  rate: askForRating,
  end: endDialog,
};

pages.push(
  {
    path: '/play/chats',
    plays: ['人工客服：回复、邀请评价、结束会话', 'The people of support: write, ask for a rating, end a chat'],
    draw: (query, { world }) => {
      const rows = [...chatsOf(world).values()].map((chat) => {
        const last = chat.messages.at(-1)?.Content ?? '';
        const buttons =
          chat.server === 'agent'
            ? `<input name="text" placeholder="回复 · Write" autocomplete="off">
               <div><button class="first" name="does" value="say">发送 · Send</button><button name="does" value="rate">邀请评价 · Ask for a rating</button>
               <button name="does" value="end">结束 · End</button></div>`
            : '<small>等用户转人工 · Waiting until the user asks for a person</small>';
        return `<form action="/play/chats/do"><p><b>${escape(chat.user.name)}</b> ${escape(chat.user.phone)}</p><p>${escape(last)}</p>
          <input type="hidden" name="user" value="${escape(chat.user.id)}">${buttons}</form>`;
      });
      return drawPage(
        query,
        '人工客服 · Customer service',
        `${rows.join('') || '<p>还没有会话 · No chats yet</p>'}<a href="/play/chats">刷新 · Refresh</a>`,
        style,
      );
    },
  },
  {
    path: '/play/chats/do',
    draw: ({ user, does = '', text = '' }, { world }) => {
      const chat = [...chatsOf(world).values()].find((each) => each.user.id === user);
      // The list in the browser may be out of date, so the state is tested again: a chat that has
      // ended since is left alone.
      if (chat?.server === 'agent') actions[does]?.(chat, text.trim());
      return '<!doctype html><meta http-equiv="refresh" content="0;url=/play/chats">';
    },
  },
);
