/*
 * Runs the support chat on the server: a visit opens or rejoins a dialog, a hub carries messages
 * both ways, and a robot or an agent answers. One Chat per user, held in the world, is the shared
 * state; its `server` decides who replies. A client calls getClientParams first and connects with
 * the two numbers it got, because findChat accepts only a pair that names a running dialog. `post`
 * stores, sends and counts a message, `keep` only stores it, and `tell` only sends it, as a signal
 * that never enters the history.
 */
import type { WebSocket } from 'ws';
import {
  dialogOver,
  endSessionByUser,
  evaluation,
  getBusinessTypes,
  getClientParams,
  getUserIcons,
  removePaidui,
  saveUserMetaData,
  transferPeople,
  type ChatAgentInfo,
  type ChatMessage,
} from '@/screens/chat/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { Hub, hub as pushes } from '@service/core/hub';
import { later } from '@service/core/later';
import { avatar } from '@service/pictures/address';
import { say } from '@service/records/records';
import { demoPhone, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, minute, serverTime } from '@service/world/time';
import { counted } from '../mine/counts';
import {
  agentGreets,
  agents,
  agentSays,
  answers,
  businessTypes,
  goodbye,
  greeting,
  noAnswer,
  seen,
  transferring,
  wantsAgent,
} from './answers';

/** Customer service: a robot, and agents who take over from a queue. */

/** A user's chat. Its messages belong to the person, whatever dialog they were said in. */
export interface Chat {
  world: World;
  user: User;
  /**
   * Drawn once per chat and kept from dialog to dialog. The user's own messages carry it as their
   * SenderId.
   */
  customerId: string;
  /**
   * Renewed by each getClientParams call. Messages already stored stay in the language they were
   * said in.
   */
  language: string;
  origin: string;
  dialogId: string;
  /** `undefined` once the dialog has ended. */
  server: 'robot' | 'queue' | 'agent' | undefined;
  agent: Name;
  /** Somebody writes in the agent's place, on the page for it. */
  isByHand: boolean;
  /** The index of the agent's next answer. */
  said: number;
  /**
   * Only ever appended to: serial numbers are worked out from the length, so removing an entry
   * would give a number out twice.
   */
  messages: ChatMessage[];
  unread: number;
}

const random = randomFrom(`chats ${Date.now()}`);
const PAGE = 15;
const ROBOT: Name = ['小塔', 'Tavi'];

export const chatsOf = (world: World): Map<User, Chat> => world.part('chats', () => new Map());
const chatOf = ({ world, user }: SignedVisit): Chat =>
  chatsOf(world).get(user) ?? refuse(6001, ['请重新打开客服页面', 'Please open the chat again']);

/**
 * The given fields come last and so replace any default, as pastMessages does with CreateTime.
 */
const messageOf = (chat: Chat, fields: Partial<ChatMessage>): ChatMessage => ({
  AppId: '',
  AppType: 1,
  Content: '',
  ContentType: 1,
  AdditionContent: '0',
  DialogId: chat.dialogId,
  DialogType: 1,
  ReceiveId: '',
  ServiceType: 1,
  SenderId: '',
  SenderType: 2,
  SenderName: '',
  CreateTime: serverTime(Date.now()),
  ...fields,
});

const tell = (chat: Chat, fields: Partial<ChatMessage>) =>
  hubOf(chat.world).send(chat.user.id, 'message', messageOf(chat, fields));

/**
 * Built on the English name, so that the id is the same in each language and getUserIcons can
 * recognise it.
 */
const idOf = (name: Name) => `staff ${name[1]}`;

function keep(chat: Chat, fields: Partial<ChatMessage>): ChatMessage {
  // The length is read before the push: the first message gets 1001, and after eighteen stored
  // ones the next gets 1019.
  const message = messageOf(chat, { ...fields, SerialNumber: String(1001 + chat.messages.length), Readed: 0 });
  chat.messages.push(message);
  return message;
}

/** Says something to everybody who has the chat open. Otherwise it waits for the user. */
function post(chat: Chat, fields: Partial<ChatMessage>): void {
  const message = keep(chat, fields);
  const hub = hubOf(chat.world);
  hub.send(chat.user.id, 'message', message);
  if (hub.users().has(chat.user.id)) return;
  chat.unread++;
  tellCount(chat);
}

/**
 * Goes through the common hub, not the chat's own, so the count can reach a user who has no chat
 * open.
 */
const tellCount = ({ user, unread }: Chat) => pushes.push(user.id, { type: 11, content: { total: unread } });

counted.ConsultUnreadMsgInfo = ({ world, user }) => ({ Total: chatsOf(world).get(user)?.unread ?? 0 });

const asRobot = { AppType: 2, SenderId: idOf(ROBOT) } as const;
/**
 * The questions are keyed from 1, so two of them become "1" and "2". An empty list still gives the
 * whole object.
 */
const related = (chat: Chat, questions: readonly Name[]) =>
  JSON.stringify({
    Pid: '1',
    RelatedQuestion: Object.fromEntries(questions.map((question, at) => [at + 1, say(question, chat)])),
  });

export function speakAsAgent(chat: Chat, text: string): void {
  post(chat, {
    ServiceType: 2,
    SenderType: 1,
    SenderId: idOf(chat.agent),
    SenderName: say(chat.agent, chat),
    Content: text,
  });
}

/**
 * Remembers the dialog number and drops the action if another dialog has begun by then. Ending a
 * dialog doesn't change the number, so actions that depend on who serves test `server` themselves.
 */
function soon(chat: Chat, delay: number, act: () => void): void {
  const { dialogId } = chat;
  later(delay, () => {
    if (chat.dialogId === dialogId) act();
  });
}

function sayWhoServes(chat: Chat): void {
  const isAgent = chat.server === 'agent';
  const name = isAgent ? chat.agent : ROBOT;
  const info: ChatAgentInfo = {
    Avatar: avatar(idOf(name)).replace('//pictures.local/', `${chat.origin}/pictures/`),
    NickName: say(name, chat),
    ServiceType: isAgent ? 2 : 1,
  };
  tell(chat, {
    AppType: 3,
    DialogType: 1,
    ServiceType: info.ServiceType,
    SenderId: idOf(name),
    AdditionContent: JSON.stringify(info),
  });
}

function robotAnswers(chat: Chat, { Content, ContentType }: ChatMessage): void {
  // Asking for a person only sends a signal. The chat joins the queue when the client calls
  // transferPeople.
  if (ContentType === 1 && wantsAgent.test(Content))
    return soon(chat, 600, () => tell(chat, { AppType: 3, DialogType: 4 }));
  // `question` is a pair of texts, so `includes` needs the whole question in either language,
  // while `words` may match a part. The first entry that fits wins.
  const found =
    ContentType === 1
      ? answers.find(({ question, words }) => question.includes(Content) || words.test(Content))
      : undefined;
  return soon(chat, 600, () =>
    post(chat, {
      ...asRobot,
      Content: say(found?.answer ?? (ContentType === 1 ? noAnswer : seen), chat),
      ContentType: found?.isRich ? 4 : 1,
      AdditionContent: related(chat, []),
    }),
  );
}

const QUEUE = 3000;

/**
 * Counts down by calling itself: places 2 and 1 are announced 3000 apart, and at 0 the agent takes
 * over. Once the user has left the queue, the first test stops the countdown.
 */
function waitFor(chat: Chat, place: number): void {
  if (chat.server !== 'queue') return;
  if (place) {
    tell(chat, { AppType: 3, DialogType: 8, AdditionContent: JSON.stringify({ number: place }) });
    return soon(chat, QUEUE, () => waitFor(chat, place - 1));
  }
  // Both fields have to be set before sayWhoServes and speakAsAgent, which read them to name the
  // sender.
  chat.server = 'agent';
  chat.agent = random.pick(agents);
  sayWhoServes(chat);
  return speakAsAgent(chat, say(agentGreets, chat));
}

/** Ends the dialog. The next visit begins another. */
export function endDialog(chat: Chat): void {
  // Worked out before `server` is cleared, as it depends on who was serving.
  const SenderId = idOf(chat.server === 'agent' ? chat.agent : ROBOT);
  chat.server = undefined;
  tell(chat, { AppType: 3, DialogType: 7, SenderId, Content: say(goodbye, chat) });
}

/**
 * AppType 3 tells this apart from the read receipt in agentAnswers, which has the same DialogType.
 */
export const askForRating = (chat: Chat): void => tell(chat, { AppType: 3, DialogType: 3 });

/** Answers in the agent's place, unless somebody writes by hand. */
function agentAnswers(chat: Chat): void {
  soon(chat, 1000, () => {
    for (const message of chat.messages) message.Readed = 1;
    tell(chat, {
      DialogType: 3,
      ServiceType: 2,
      SenderType: 1,
      SenderId: idOf(chat.agent),
      ReceiveId: chat.customerId,
    });
  });
  // Tested when the time is up, so an ended dialog or a person taking over in between cancels the
  // answer. The texts go round: with four of them, a `said` of 5 picks index 1.
  soon(chat, 2500, () => {
    if (chat.server === 'agent' && !chat.isByHand)
      speakAsAgent(chat, say(agentSays[chat.said++ % agentSays.length]!, chat));
  });
}

/** Earlier messages of the first user. */
function pastMessages(chat: Chat): void {
  const start = Date.now() - 3 * day;
  for (let round = 0; round < 9; round++) {
    const { question, answer, isRich } = answers[round % answers.length]!;
    // Three rounds to a group, groups 20 hours apart, rounds two minutes apart: round 4 falls 20
    // hours and 2 minutes after the start. The last one is about 40 hours in, well before now.
    const at = start + Math.floor(round / 3) * 20 * 60 * minute + (round % 3) * 2 * minute;
    keep(chat, {
      AppType: 2,
      SenderType: 0,
      SenderId: chat.customerId,
      Content: say(question, chat),
      CreateTime: serverTime(at),
    });
    keep(chat, {
      ...asRobot,
      Content: say(answer, chat),
      ContentType: isRich ? 4 : 1,
      AdditionContent: related(chat, []),
      CreateTime: serverTime(at + 5000),
    });
  }
}

function visitOf({ world, user, language, origin }: SignedVisit): Chat {
  const known = chatsOf(world).get(user);
  // Changes the existing object instead of making another, since waiting actions hold on to it.
  if (known) return Object.assign(known, { language, origin });
  const chat: Chat = {
    world,
    user,
    customerId: random.digits(12),
    language,
    origin,
    dialogId: '',
    server: undefined,
    agent: agents[0]!,
    isByHand: false,
    said: 0,
    messages: [],
    unread: 0,
  };
  // Runs before a dialog number is drawn, so these messages don't count as part of the first
  // dialog and `join` still greets.
  if (user.phone === demoPhone) pastMessages(chat);
  chatsOf(world).set(user, chat);
  return chat;
}

serveSignedIn(getClientParams, (_sent, visit) => {
  const chat = visitOf(visit);
  // Another device joins the dialog that is there, and its agent stays.
  if (!chat.server) Object.assign(chat, { dialogId: random.digits(16), server: 'robot', isByHand: false, said: 0 });
  return { DialogId: chat.dialogId, CustomerId: chat.customerId, CustomerName: chat.user.name, IsBlack: false };
});
serveSignedIn(saveUserMetaData, () => true);

serveSignedIn(getBusinessTypes, (_sent, visit) =>
  businessTypes.map(({ id, name }) => ({ Id: id, BusinessName: say(name, visit) })),
);

// The checks rely on `refuse` not returning. After 300 the user hears of place 2, at 3300 of place
// 1, and at 6300 the agent arrives.
serveSignedIn(transferPeople, (_sent, visit) => {
  const chat = chatOf(visit);
  if (chat.server === 'agent' || chat.server === 'queue')
    refuse(
      6002,
      chat.server === 'agent'
        ? ['客服正在为您服务', 'Somebody is helping you already']
        : ['您已在排队中', 'You’re in the queue already'],
    );
  if (!chat.server) refuse(6003, ['会话已结束，请重新发送消息', 'This chat has ended. Please write again.']);
  chat.server = 'queue';
  post(chat, { ...asRobot, AppType: 3, DialogType: 5, Content: say(transferring, chat) });
  soon(chat, 300, () => waitFor(chat, 2));
  return true;
});

// Only a queue is undone: an agent who has already taken over stays, and a user without a chat
// gets no refusal.
serveSignedIn(removePaidui, (_sent, { world, user }) => {
  const chat = chatsOf(world).get(user);
  if (chat?.server === 'queue') chat.server = 'robot';
  return true;
});

serveSignedIn(evaluation, () => true);
serveSignedIn(dialogOver, () => true);
serveSignedIn(endSessionByUser, (_sent, visit) => {
  const chat = chatOf(visit);
  if (chat.server) endDialog(chat);
  return true;
});

serveSignedIn(getUserIcons, ({ SenderIds }) =>
  (SenderIds ?? []).map((SenderId) => ({
    SenderId,
    Avatar: [...agents, ROBOT].some((name) => idOf(name) === SenderId) ? avatar(SenderId) : null,
  })),
);

function sendPage(chat: Chat, before: string | undefined): void {
  // With 40 messages and no number, entries 25 to 39 are sent; asking before 1026, which is index
  // 25, sends 10 to 24. An unknown number gives -1 and so an empty page.
  const end = before ? chat.messages.findIndex(({ SerialNumber }) => SerialNumber === before) : chat.messages.length;
  const page = chat.messages.slice(Math.max(0, end - PAGE), Math.max(0, end));
  tell(chat, { DialogType: 2, Content: JSON.stringify(page) });
}

/** The robot greets in each new dialog. */
function join(chat: Chat): void {
  // Looks at the stored messages, so reconnecting brings no second greeting. It is kept before
  // sendPage, which delivers it with the page.
  if (!chat.messages.some(({ DialogId }) => DialogId === chat.dialogId))
    keep(chat, {
      ...asRobot,
      Content: say(greeting, chat),
      AdditionContent: related(
        chat,
        answers.map(({ question }) => question),
      ),
    });
  sendPage(chat, undefined);
  sayWhoServes(chat);
}

/** The dialog that a record or a connection names. Only the visit tells both numbers. */
const findChat = (world: World, senderId: unknown, dialogId: unknown): Chat | undefined =>
  [...chatsOf(world).values()].find(
    (chat) => chat.server && chat.customerId === senderId && chat.dialogId === dialogId,
  );

function receive(chat: Chat, record: ChatMessage): void {
  const { AppType, DialogType, SerialNumber, Content, ContentType, AdditionContent, ServiceType } = record;
  if (AppType === 3) return;
  // The same type asks for history: with a serial number for the page before it, without one for
  // the latest page and the state of the dialog.
  if (DialogType === 2) return SerialNumber ? sendPage(chat, SerialNumber) : join(chat);
  if (DialogType === 3 && chat.unread) {
    chat.unread = 0;
    return tellCount(chat);
  }
  if (DialogType !== 1 || !Content) return;
  // The sender is taken from the chat, not from the record, so a client can't write under another
  // name.
  post(chat, {
    AppType,
    Content: String(Content),
    ContentType,
    AdditionContent,
    ServiceType,
    SenderType: 0,
    SenderId: chat.customerId,
    SenderName: chat.user.name,
  });
  // A user in the queue still gets the robot's answers.
  if (chat.server === 'agent') agentAnswers(chat);
  else robotAnswers(chat, record);
}

/** Its connections are the open chats. */
const hubOf = (world: World): Hub =>
  world.part('chat hub', () => {
    const hub = new Hub();
    hub.calls.set('SendMsg', ({ send }, [record]) => {
      const sent = record as ChatMessage;
      // Looked up for each record, because the dialog may have ended since the connection was
      // made.
      const chat = findChat(world, sent.SenderId, sent.DialogId);
      if (chat) receive(chat, sent);
      // The service has started anew, or the dialog has ended.
      else if (sent.AppType !== 3) send('connectresult', { Status: 2 });
    });
    return hub;
  });

export const connectChat = (world: World, socket: WebSocket, query: { senderId?: string; dialogId?: string }): void =>
  hubOf(world).connect(socket, findChat(world, query.senderId, query.dialogId)?.user.id);
