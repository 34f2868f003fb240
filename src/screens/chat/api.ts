import type { ChatVisitInfo } from '@/core/api/chat';
import { change, read } from '@/core/contract';

/** A message that the chat's hub sends or receives. */
export interface ChatMessage {
  AppId: string;
  /** The channel: 1 people, 2 the robot, 3 events of the dialog. */
  AppType: number;
  /** A text, an address or HTML. For several messages at once, a JSON array of them. */
  Content: string;
  /** The type of `Content`: 1 text, 2 picture, 3 video, 4 HTML. */
  ContentType: number;
  /** Usually JSON; "0" when there is nothing to add. */
  AdditionContent: string;
  DialogId: string;
  /**
   * For people: 1 message, 2 join or history, 3 read mark. For the robot, also 4 and 6: whether its answer has helped. For events, see
   * `chatRecords.ts`.
   */
  DialogType: number;
  ReceiveId: string;
  /** Who serves the dialog: 1 the robot, 2 people. */
  ServiceType: number;
  SenderId: string;
  /** The sender: 0 the user, 1 an agent, 2 the robot. */
  SenderType: number;
  SenderName: string;
  CreateTime: string;
  SerialNumber?: string;
  /** 1: read. Only in received messages. */
  Readed?: number;
}

/** The robot or the agent that serves the dialog. */
export interface ChatAgentInfo {
  Avatar: string;
  NickName: string;
  /** Who serves the dialog: 1 the robot, 2 an agent. */
  ServiceType: number;
}

/** The subject of a question; each has its own agents. */
export interface ChatBusinessType {
  Id: string;
  BusinessName: string;
}

export const getClientParams = read<
  {
    appid: string;
    SourcePageTitle: string;
    SourcePageUrl: string;
    customerNameold: string;
    customerIdold: string;
    /** The id of the dialog to continue. */
    dialogIdold?: string;
  },
  ChatVisitInfo
>('GET UserMessage/UserFirstVisit', { service: 'chat' });

export const saveUserMetaData = change<
  { appid: string; Meta: Record<string, string>; CustomerId?: string; DialogId?: string; CustomerName?: string },
  unknown
>('POST UserMessage/UserMetaData', { service: 'chat', affects: [] });

export const getBusinessTypes = read<{ appid: string }, ChatBusinessType[]>(
  'GET CustomerBusinessTypeConfig/GetBusinessTypeConfigList',
  { service: 'chat' },
);

/** Asks for an agent. The hub then reports the place in the queue, and who takes over. */
export const transferPeople = change<{ userId: string; dialogId?: string; business?: string }, unknown>(
  'GET TransferCustomerService/TransferPeople',
  { service: 'chat' },
);

export const removePaidui = change<{ AppId: string; DialogId: string; UserId: string }, unknown>(
  'GET TransferCustomerService/RemovePaidui',
  { service: 'chat', affects: [] },
);

export const dialogOver = change<
  { appid: string; customerId: string; dialogId?: string; customerName: string },
  unknown
>('POST UserMessage/DialogOver', { service: 'chat', affects: [] });

export const endSessionByUser = change<{ userId: string; dialogId?: string }, unknown>('GET Appraise/DialogEndByUser', {
  service: 'chat',
  affects: [],
});

export const evaluation = change<{ UserId: string; DialogId?: string; Type: 1; Memo: ''; CloseDialog: false }, unknown>(
  'GET Appraise/AppraiseResult',
  { service: 'chat', affects: [] },
);

export const getUserIcons = read<{ SenderIds: string[] }, { SenderId: string; Avatar: string | null }[]>(
  'GET CustomerService/GetCustomerServiceAvatar',
  { service: 'chat' },
);

export type { ChatVisitInfo };
