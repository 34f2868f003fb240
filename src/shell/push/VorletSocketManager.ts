import type { HubConnection } from '@microsoft/signalr';
import { Platform } from 'react-native';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { pause } from '@/core/helpers/pause';
import { report } from '@/core/report';
import { pushUrl, VorletSystemID } from '@/core/settings';
import { session } from '@/core/login/session';
import { ToastUtil } from '@/core/ToastUtil';
import type { PushMessage } from '@/core/api/push';

/**
 * If a new connection closes within this time, in milliseconds, the hub has refused it, so it isn't reopened at once.
 */
const SOON = 5000;
const MOMENT = 3000;

interface Handlers {
  /** Called after each successful start, including reconnects. */
  connected: () => void;
  freeMsg: (message: PushMessage) => void;
}

/** A connection to the push hub for the signed-in user. Once stopped, it can't start again. */
export class VorletSocketManager {
  private connection?: HubConnection;
  private isStopped = false;
  private isStarting = false;

  constructor(private readonly handlers: Handlers) {}

  /** Connects to the hub. Never throws; check `getConnectState` for the result. */
  async start(): Promise<void> {
    this.isStarting = true;
    try {
      await this.connect();
    } catch (error) {
      report('push hub', error);
    } finally {
      this.isStarting = false;
    }
  }

  private async connect(): Promise<void> {
    const [{ HttpTransportType, HubConnectionBuilder, LogLevel }, clientId] = await Promise.all([
      import('@microsoft/signalr'),
      generateUserEqumentOriginId(),
    ]);
    const user = session.user;
    if (this.isStopped || !user) return;
    const query = Object.entries({
      userToken: user.UserToken,
      source: Platform.OS === 'android' ? 'android' : 'ios',
      clientid: clientId,
      configId: VorletSystemID,
    });
    const address = `${pushUrl}/corsnew?${query.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')}`;
    const connection = new HubConnectionBuilder()
      .withUrl(address, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
      .configureLogging(LogLevel.None)
      .build();
    this.connection = connection;

    connection.on('freeMsg', (text: string) => {
      let message: PushMessage;
      try {
        message = JSON.parse(text) as PushMessage;
      } catch {
        return;
      }
      this.handlers.freeMsg(message);
    });
    connection.on('connectresult', (result?: { arguments?: { Msg?: string }[] }) => {
      const message = result?.arguments?.[0]?.Msg;
      if (message) ToastUtil.showText(message);
    });

    let since = Infinity;
    // Reconnecting builds a new connection: the address holds a key from the user's record, which may have changed.
    connection.onclose(() => {
      if (!this.isStopped && Date.now() - since > SOON) void this.start();
    });
    const connects = () =>
      connection.start().then(
        () => true,
        () => false,
      );
    let isConnected = await connects();
    // A restarting hub is back after a moment. After a second failure, `keepConnected` takes over.
    if (!isConnected) {
      await pause(MOMENT);
      isConnected = !this.isStopped && (await connects());
    }
    if (!isConnected || this.isStopped) return;
    since = Date.now();
    this.handlers.connected();
  }

  stop(): void {
    this.isStopped = true;
    this.connection?.stop().catch(() => undefined);
  }

  /** The state of the connection, such as "Connected" or "Disconnected"; `undefined` while it starts. */
  getConnectState(): string | undefined {
    return this.isStarting ? undefined : (this.connection?.state ?? 'Disconnected');
  }

  /** Subscribes to a team's messages. */
  async joinGroup(teamId: string): Promise<void> {
    await this.connection?.invoke('JoinDialogGroup', teamId).catch(() => undefined);
  }

  /** Unsubscribes from a team's messages. Returns whether the hub has confirmed it. */
  async removeGroup(teamId: string): Promise<boolean> {
    const answer: { ResultCode?: number } | undefined = await this.connection
      ?.invoke('RemoveDialogGroup', teamId)
      .catch(() => undefined);
    return answer?.ResultCode === 1;
  }
}
