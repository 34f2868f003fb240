import type { WebSocket } from 'ws';
import { attempt, later } from './later';

const games = ['730', '570'];

const INVENTORY_CHANGED = 9;
/** The app waits until a type of push has been quiet for five seconds. */
const APART = 5500;
/** Joins the changes of one step into one push. */
const STEP = 100;

/** Ends each message of the protocol. */
const END = '\u001e';

interface Connection {
  socket: WebSocket;
  userId: string | undefined;
  groups: Set<string>;
}

interface Push {
  /** The kind of push, which the app turns into an event. */
  type: number;
  /** The app drops pushes of another game than the selected one. What belongs to none goes out for both. */
  gameId?: string;
  content?: unknown;
}

type ClientCall = (
  connection: { userId: string | undefined; send: (method: string, ...sent: unknown[]) => void },
  sent: unknown[],
) => void;

/** The push hub. The app connects with its user's push token, and receives that user's pushes. */
export class Hub {
  private readonly connections = new Set<Connection>();

  /** When each user was told last that something has changed, or will be. */
  private readonly told = new Map<string, number>();

  /** Methods that the app may call on the hub, by name. */
  readonly calls = new Map<string, ClientCall>();

  connect(socket: WebSocket, userId: string | undefined): void {
    const connection: Connection = { socket, userId, groups: new Set() };
    socket.on('close', () => this.connections.delete(connection));
    // Any web page on this machine can connect, and send what it likes.
    socket.on('message', (data) => {
      for (const text of String(data).split(END).filter(Boolean)) attempt(() => this.receive(connection, text));
    });
  }

  private receive(connection: Connection, text: string): void {
    const { socket, userId, groups } = connection;
    const send = (message: object) => socket.send(JSON.stringify(message) + END);
    const message = JSON.parse(text) as {
      protocol?: string;
      type?: number;
      target?: string;
      arguments?: unknown[];
      invocationId?: string;
    };
    if (message.protocol) {
      // The app takes a push that comes before this for a broken connection.
      this.connections.add(connection);
      return send({});
    }
    if (message.type === 6) return send({ type: 6 });
    if (message.type !== 1 || !message.target) return;
    const [group] = message.arguments ?? [];
    if (message.target === 'JoinDialogGroup') groups.add(String(group));
    if (message.target === 'RemoveDialogGroup') groups.delete(String(group));
    this.calls.get(message.target)?.(
      { userId, send: (target, ...sent) => send({ type: 1, target, arguments: sent }) },
      message.arguments ?? [],
    );
    if (message.invocationId) send({ type: 3, invocationId: message.invocationId, result: { ResultCode: 1 } });
  }

  /** The ids of users with an open app. */
  users(): Set<string> {
    return new Set([...this.connections].flatMap(({ userId }) => userId ?? []));
  }

  /** Sends a push to a user's open apps. */
  push(userId: string, { type, gameId, content = {} }: Push): void {
    this.broadcast((connection) => connection.userId === userId, type, gameId, content);
  }

  /** Something of these users has changed: their open apps load again what they show. */
  tell(...users: readonly { id: string }[]): void {
    const open = this.users();
    for (const { id } of users) {
      const last = this.told.get(id) ?? 0;
      if (!open.has(id) || last > Date.now()) continue;
      const at = Math.max(Date.now() + STEP, last + APART);
      this.told.set(id, at);
      later(at - Date.now(), () => this.push(id, { type: INVENTORY_CHANGED }));
    }
  }

  pushToGroup(group: string, { type, gameId, content = {} }: Push): void {
    this.broadcast((connection) => connection.groups.has(group), type, gameId, content);
  }

  private broadcast(
    concerns: (connection: Connection) => boolean,
    type: number,
    gameId: string | undefined,
    content: unknown,
  ): void {
    const texts = (gameId ? [gameId] : games).map((GameId) => {
      const message = {
        Content: JSON.stringify({ GameId, ZelSystemType: type, PushContent: JSON.stringify(content) }),
      };
      return JSON.stringify({ type: 1, target: 'freeMsg', arguments: [JSON.stringify(message)] }) + END;
    });
    for (const connection of this.connections)
      if (concerns(connection)) texts.forEach((text) => connection.socket.send(text));
  }

  send(userId: string, method: string, ...sent: unknown[]): void {
    const text = JSON.stringify({ type: 1, target: method, arguments: sent }) + END;
    for (const connection of this.connections) if (connection.userId === userId) connection.socket.send(text);
  }
}

export const hub = new Hub();
