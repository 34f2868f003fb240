import { page } from '@/core/navigation/routes';

interface MessageCentreParams {
  /** The numbers of unread messages. */
  tradeNumber?: number;
  systemNum?: number;
  groupNumber?: number;
  /** The `Status` in the user's `SpbInfo`. */
  groupStatus?: number | string;
}

export const messagesRoutes = {
  '/TransInformationNew': page<MessageCentreParams | undefined>(() => import('./TransInformationNew'), {
    title: 'mine_messages',
    headerShown: false,
    login: true,
    restorable: true,
  }),
  '/TransInformationDetail': page<{ id: string }>(() => import('./TransInformationDetail'), {
    title: 'mine_message_trade',
    login: true,
    restorable: true,
  }),
  '/SystemMessageDetails': page<{ id: string }>(() => import('./SystemMessageDetails'), {
    title: 'mine_message_system',
    login: true,
    restorable: true,
  }),
};
