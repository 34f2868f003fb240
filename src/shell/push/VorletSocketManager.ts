import type { HubConnection } from '@microsoft/signalr';
import { Platform } from 'react-native';
import { generateUserEqumentOriginId } from '@/core/account/device';
import { report } from '@/core/report';
import { pushUrl, VorletSystemID } from '@/core/settings';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { PushMessage } from '@/core/api/push';

/** A line that breaks sooner than this isn't mended at once: the hub doesn't want it. */
const SOON = 5000;
const MOMENT = 3000;

interface Handlers {
  /** After each successful start, also after a broken line. */
  connected: () => void;
  freeMsg: (message: PushMessage) => void;
}

/** One connection to the push hub, for the user who is signed in. Once stopped it stays so. */
export class VorletSocketManager {
  private connection?: HubConnection;
  private isStopped = false;
  private isStarting = false;

  constructor(private readonly handlers: Handlers) {}

  /** Never fails: whoever keeps the connection sees by its state how it went. */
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
    const user = stored.get('USERINFO');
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
    // A broken line gets a new connection: the user's record, and with it the address, may have changed.
    connection.onclose(() => {
      if (!this.isStopped && Date.now() - since > SOON) void this.start();
    });
    const connects = () =>
      connection.start().then(
        () => true,
        () => false,
      );
    let isConnected = await connects();
    // A hub that starts anew is back in a moment. The second try is the last: whoever keeps the connection looks after it.
    if (!isConnected) {
      await new Promise((resolve) => setTimeout(resolve, MOMENT));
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

  /** "Connected", "Disconnected" and so on; nothing while it is being made. */
  getConnectState(): string | undefined {
    return this.isStarting ? undefined : (this.connection?.state ?? 'Disconnected');
  }

  /** Hears the messages of a team from now on. */
  async joinGroup(teamId: string): Promise<void> {
    await this.connection?.invoke('JoinDialogGroup', teamId).catch(() => undefined);
  }

  /** Answers whether the hub has taken the user out of the team's group. */
  async removeGroup(teamId: string): Promise<boolean> {
    const answer: { ResultCode?: number } | undefined = await this.connection
      ?.invoke('RemoveDialogGroup', teamId)
      .catch(() => undefined);
    return answer?.ResultCode === 1;
  }
}
