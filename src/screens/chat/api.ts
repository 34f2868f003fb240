import type { ChatVisitInfo } from '@/core/api/chat';
import { change, get, post } from '@/core/contract';

/** What the chat's hub sends and receives. */
export interface ChatMessage {
  AppId: string;
  /** 1 people, 2 the robot, 3 events of the dialog. */
  AppType: number;
  /** A text, an address or HTML; for several messages at once, the JSON text of their list. */
  Content: string;
  /** 1 text, 2 picture, 3 video, 4 HTML. */
  ContentType: number;
  /** Mostly JSON text, "0" for none. */
  AdditionContent: string;
  DialogId: string;
  /** Of people: 1 message, 2 join or history, 3 read mark. Of the robot, besides: 4 and 6, whether it has helped. Events: see `chatRecords.ts`. */
  DialogType: number;
  ReceiveId: string;
  /** 1 the robot, 2 people. */
  ServiceType: number;
  SenderId: string;
  /** 0 the user, 1 an agent, 2 the robot. */
  SenderType: number;
  SenderName: string;
  CreateTime: string;
  SerialNumber?: string;
}

/** Who serves the dialog. */
export interface ChatAgentInfo {
  Avatar: string;
  NickName: string;
  /** 1 the robot, 2 an agent. */
  ServiceType: number;
}

/** What a question is about: each kind has its own agents. */
export interface ChatBusinessType {
  Id: string;
  BusinessName: string;
}

export const getClientParams = get<
  {
    appid: string;
    SourcePageTitle: string;
    SourcePageUrl: string;
    customerNameold: string;
    customerIdold: string;
    /** The dialog to go on with. */
    dialogIdold?: string;
  },
  ChatVisitInfo
>('UserMessage/UserFirstVisit', 'chat');

export const saveUserMetaData = post<
  { appid: string; Meta: Record<string, string>; CustomerId?: string; DialogId?: string; CustomerName?: string },
  unknown
>('UserMessage/UserMetaData', 'chat');

export const getBusinessTypes = get<{ appid: string }, ChatBusinessType[]>(
  'CustomerBusinessTypeConfig/GetBusinessTypeConfigList',
  'chat',
);

/** Asks for an agent. The hub reports the queue, and who takes over. */
export const transferPeople = change(
  get<{ userId: string; dialogId?: string; business?: string }, unknown>(
    'TransferCustomerService/TransferPeople',
    'chat',
  ),
);

export const removePaidui = get<{ AppId: string; DialogId: string; UserId: string }, unknown>(
  'TransferCustomerService/RemovePaidui',
  'chat',
);

export const dialogOver = post<{ appid: string; customerId: string; dialogId?: string; customerName: string }, unknown>(
  'UserMessage/DialogOver',
  'chat',
);

export const endSessionByUser = get<{ userId: string; dialogId?: string }, unknown>('Appraise/DialogEndByUser', 'chat');

export const evaluation = get<{ UserId: string; DialogId?: string; Type: 1; Memo: ''; CloseDialog: false }, unknown>(
  'Appraise/AppraiseResult',
  'chat',
);

export const getUserIcons = get<{ SenderIds: string[] }, { SenderId: string; Avatar: string | null }[]>(
  'CustomerService/GetCustomerServiceAvatar',
  'chat',
);

export type { ChatVisitInfo };
