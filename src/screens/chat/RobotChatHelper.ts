import type { HubConnection } from '@microsoft/signalr';
import { Platform } from 'react-native';
import { generateUserAgent } from '@/core/account/device';
import { formatDate } from '@/core/helpers/time';
import { serverClock } from '@/core/helpers/timeTexts';
import { callApi, Failure } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { AppVersion, BuildVersion, ChatHubUrl, RobotChatAppID } from '@/core/settings';
import { session } from '@/core/login/session';
import { stored } from '@/core/store';
import { getDeviceModel, getSystemVersion } from '@/platform/device';
import { getClientParams, saveUserMetaData, type ChatMessage, type ChatVisitInfo } from './api';

/** The server's current time. */
export const chatTime = (): string => formatDate(serverClock());

interface Handlers {
  message: (record: ChatMessage) => void;
  /** The hub's response to the connection. `Status` 2: the dialog no longer exists. */
  connectresult: (result?: { Status?: number }) => void;
  closeChat: () => void;
}

type Sent = Partial<Omit<ChatMessage, 'AppId' | 'SenderId' | 'SenderName' | 'CreateTime'>>;

/** One connection to the customer service's hub. Once stopped, it can't be started again. */
export class RobotChatHelper {
  private connection?: HubConnection;
  private isStopped = false;

  constructor(private readonly handlers: Handlers) {}

  /**
   * Registers the visit, connects, and joins the dialog. Resolves to "barred" for users who are banned from the chat. `quiet` shows no message
   * when the visit can't be registered.
   */
  async start(quiet: boolean): Promise<'connected' | 'failed' | 'barred'> {
    try {
      const [{ HttpTransportType, HubConnectionBuilder, LogLevel }, visit] = await Promise.all([
        import('@microsoft/signalr'),
        this.getClientParams(quiet),
      ]);
      if (visit?.IsBlack) return 'barred';
      if (!visit?.CustomerId || this.isStopped) return 'failed';
      const query = Object.entries({
        tag: 0,
        appid: RobotChatAppID,
        dialogId: visit.DialogId ?? '',
        senderId: visit.CustomerId,
        serviceType: 1,
      });
      const connection = new HubConnectionBuilder()
        .withUrl(
          `${ChatHubUrl}/corsnew?${query.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')}`,
          {
            skipNegotiation: true,
            transport: HttpTransportType.WebSockets,
          },
        )
        .configureLogging(LogLevel.None)
        .build();
      this.connection = connection;
      const whileOpen =
        <Argument>(handle: (argument: Argument) => void) =>
        (argument: Argument) => {
          if (!this.isStopped) handle(argument);
        };
      connection.on('message', whileOpen(this.handlers.message));
      connection.on('connectresult', whileOpen(this.handlers.connectresult));
      connection.onclose(whileOpen(this.handlers.closeChat));
      await connection.start();
      if (this.isStopped) {
        await connection.stop();
        return 'failed';
      }
      this.getUserMetaData(visit);
      await this.joinGroup();
      return 'connected';
    } catch (error) {
      if (!quiet && error instanceof Failure) showFailure(error);
      return 'failed';
    }
  }

  /** Registers the visit. It continues the last dialog, if there is one. */
  private async getClientParams(quiet: boolean): Promise<ChatVisitInfo | null> {
    const user = session.user;
    if (!user) return null;
    const visit = await callApi(
      getClientParams,
      {
        appid: RobotChatAppID,
        SourcePageTitle: 'Pelorin-RN',
        SourcePageUrl: 'RN',
        customerNameold: user.UserId,
        customerIdold: user.UserId,
        dialogIdold: stored.get('RobotChatParamsKey')?.DialogId,
      },
      { quiet },
    );
    if (visit && !this.isStopped) stored.set('RobotChatParamsKey', visit);
    return visit;
  }

  /** Sends the versions of app and system, and the device, for the agents to see. */
  private getUserMetaData({ CustomerId, DialogId, CustomerName }: ChatVisitInfo): void {
    const facts = {
      appid: RobotChatAppID,
      Meta: {
        APP版本: AppVersion,
        Build: BuildVersion,
        系统版本: `${Platform.OS} ${getSystemVersion()}`.trim(),
        设备: getDeviceModel() || (generateUserAgent() ?? ''),
      },
      CustomerId: CustomerId || undefined,
      DialogId: DialogId || undefined,
      CustomerName: CustomerName || undefined,
    };
    callApi(saveUserMetaData, facts, { quiet: true }).catch(() => undefined);
  }

  stop(): void {
    this.isStopped = true;
    this.connection?.stop().catch(() => undefined);
  }

  getConnectState = (): string | undefined => this.connection?.state;

  /** Requests the newest messages, and who serves the dialog. */
  private joinGroup = (): Promise<void> => this.generateMessageItem({ DialogType: 2 });

  getMoreHistoryMessages = (DialogId: string, SerialNumber: string): Promise<void> =>
    this.generateMessageItem({ DialogType: 2, AdditionContent: '', SerialNumber, ...(DialogId && { DialogId }) });

  sendNormalMessage = (Content: string, toRobot: boolean): Promise<void> => this.say({ Content }, toRobot);

  sendImageMessage = (Content: string, toRobot: boolean, size: { imageWidth: number; imageHeight: number }) =>
    this.say({ Content, ContentType: 2, AdditionContent: JSON.stringify(size) }, toRobot);

  sendVideoMessage = (Content: string, toRobot: boolean): Promise<void> =>
    this.say({ Content, ContentType: 3 }, toRobot);

  /** Marks one message as read, or all of them. Does nothing without a connection. */
  sendMarkMessageReadMessage = (SerialNumber = '', ReceiveId = ''): void =>
    void this.generateMessageItem({ DialogType: 3, SerialNumber, ReceiveId }).catch(() => undefined);

  sendDialogOver = (): Promise<void> => this.generateMessageItem({ AppType: 3, DialogType: 7 });

  private say = (sent: Sent, toRobot: boolean) =>
    this.generateMessageItem({ AppType: toRobot ? 2 : 1, ServiceType: toRobot ? 1 : 2, ...sent });

  /** Sends a message to the hub. Rejects when there is no connection. */
  private async generateMessageItem({ SerialNumber, ...sent }: Sent): Promise<void> {
    const [user, visit] = [session.user, stored.get('RobotChatParamsKey')];
    if (!user || !visit || this.connection?.state !== 'Connected') throw new Error('no connection to the chat');
    const record: ChatMessage = {
      AppId: RobotChatAppID,
      AppType: 1,
      Content: '',
      ContentType: 1,
      AdditionContent: '0',
      DialogId: visit.DialogId ?? '',
      DialogType: 1,
      ReceiveId: '',
      ServiceType: 1,
      SenderId: visit.CustomerId,
      SenderType: 0,
      SenderName: user.UserId,
      CreateTime: chatTime(),
      ...sent,
      ...(SerialNumber && { SerialNumber: String(SerialNumber) }),
    };
    await this.connection.invoke('SendMsg', record);
  }
}
