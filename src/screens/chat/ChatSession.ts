import { clearBr } from '@/core/helpers/typing';
import { t } from '@/core/i18n/texts';
import { onAppReturn } from '@/core/navigation/appReturn';
import type { OpenPage } from '@/core/navigation/page';
import { callApi, Failure, shownFailure } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { uploadImage, uploadVideo } from '@/core/net/upload';
import { RobotChatAppID } from '@/core/settings';
import { session } from '@/core/login/session';
import { makeShared, type Shared } from '@/core/shared';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { PickedFile } from '@/platform/picker';
import {
  dialogOver,
  endSessionByUser,
  evaluation,
  getBusinessTypes,
  getUserIcons,
  removePaidui,
  transferPeople,
  type ChatAgentInfo,
  type ChatMessage,
} from './api';
import { ChatConnection, type ChatPhase } from './ChatConnection';
import { Channel, choiceOf, DialogEvent, entryOf, isShownLater, joined, messagesIn, Sender } from './chatRecords';
import type { ChatEntry } from './chatRecords';
import { additionOf } from './content';
import { chatTime, type RobotChatHelper } from './RobotChatHelper';

interface ChatState {
  /** The messages and notices, oldest first. */
  entries: readonly ChatEntry[];
  /** The addresses of the robot's and the agents' pictures, by sender. */
  avatars: Readonly<Record<string, string>>;
  phase: ChatPhase;
  /** Whether the newest messages have loaded. */
  isLoaded: boolean;
  /** Whether there may be older messages. */
  hasOlder: boolean;
  /** Whether an agent has taken over the dialog: messages go to the agent, and the user can end the dialog. */
  isService: boolean;
  /** Whether the user can ask for an agent. */
  showTopRightBtn: boolean;
}

const MOMENT = 1000;

/**
 * The user's chat with customer service while its screen is open. It lives outside of React, since messages go on arriving while
 * another screen covers this one.
 */
export class ChatSession {
  readonly shown: Shared<ChatState>;
  private readonly connection: ChatConnection;
  private readonly login = session.login;
  /** The oldest message so far, from which older ones are requested. While it is undefined, the next page of history replaces the list. */
  private oldest?: ChatMessage;

  constructor(private readonly page: Pick<OpenPage, 'close' | 'isInFront' | 'tell'>) {
    const robot = stored.get('RobotAvatarKEY');
    const agent = stored.get('RobotChatInfoKey');
    this.shown = makeShared<ChatState>({
      entries: [],
      avatars: robot ? { [robot.SenderId]: robot.Avatar } : {},
      phase: 'lost',
      isLoaded: false,
      hasOlder: true,
      // The last known value, until the hub says who serves the dialog.
      isService: !!agent && additionOf({ AdditionContent: agent }).ServiceType === 2,
      showTopRightBtn: false,
    });
    this.connection = new ChatConnection({
      message: (record) => this.receive(record),
      onPhase: (phase) => this.enter(phase),
      onBarred: page.close,
      isInFront: page.isInFront,
    });
  }

  get state(): ChatState {
    return this.shown.get();
  }

  private change(news: Partial<ChatState>): void {
    this.shown.set({ ...this.state, ...news });
  }

  private enter(phase: ChatPhase): void {
    if (phase === 'connecting') this.oldest = undefined;
    this.change({ phase });
    if (phase !== 'connected') return;
    this.offerAgent();
    this.markRead();
  }

  /** Starts the chat. Returns a function that closes it. */
  open(): () => void {
    // Starts a new dialog if the last one has ended while the app was in the background.
    const stop = onAppReturn(() => void this.connection.connect());
    void this.connection.connect();
    return () => {
      stop();
      this.close();
    };
  }

  private close(): void {
    this.connection.close();
    // After a switch of users, the place in the queue belongs to the previous user.
    if (this.login !== session.login) return;
    const DialogId = stored.get('RobotChatParamsKey')?.DialogId ?? '';
    const sent = { AppId: RobotChatAppID, DialogId, UserId: session.owner ?? '' };
    callApi(removePaidui, sent, { quiet: true }).catch(() => undefined);
  }

  connectAgain = (): void => this.connection.connectAgain();

  /** Sends a message. It shows in the list once the hub sends it back. */
  private async deliver(
    send: (helper: RobotChatHelper, toRobot: boolean) => Promise<void>,
    stop?: AbortSignal,
  ): Promise<void> {
    const helper = await this.connection.connected(stop);
    try {
      await send(helper, !this.state.isService);
      // The hub also accepts messages for a dialog that has ended, and drops them.
      if (this.connection.now() !== helper) throw new Error('no dialog for the message');
    } catch {
      if (this.state.phase !== 'closed') ToastUtil.showText(t('chat_may_be_unsent'));
      throw shownFailure();
    }
  }

  /** The user can ask for an agent after having asked the robot something. */
  private offerAgent(): void {
    this.change({ showTopRightBtn: !this.state.isService && !!stored.get('RobotUserSendMessageKey') });
  }

  private hasAsked(): void {
    if (!this.state.isService) stored.set('RobotUserSendMessageKey', '1');
    this.offerAgent();
  }

  sendText = async (typed: string): Promise<void> => {
    const text = clearBr(typed.trim());
    await this.deliver((helper, toRobot) => helper.sendNormalMessage(text, toRobot));
    this.hasAsked();
  };

  askRobot = async (question: string): Promise<void> => {
    await this.deliver((helper) => helper.sendNormalMessage(question, true));
    this.hasAsked();
  };

  /** Uploads a picture or video and sends it. */
  selectMedia = async ([file]: readonly PickedFile[], stop = new AbortController()): Promise<void> => {
    if (!file) return;
    const isVideo = !!file.duration;
    const upload = async (say: (text: string) => void) => {
      const showProgress = (sent: number) => say(t('upload_progress', { percent: Math.floor(100 * sent) }));
      const address = isVideo ? await uploadVideo([file], showProgress, stop) : (await uploadImage([file], stop))[0]!;
      if (this.state.phase !== 'connected') say(t('upload_loading'));
      await this.deliver(
        (helper, toRobot) =>
          isVideo
            ? helper.sendVideoMessage(address, toRobot)
            : helper.sendImageMessage(address, toRobot, { imageWidth: file.width, imageHeight: file.height }),
        stop.signal,
      );
    };
    // Doesn't cover the screen, so that the user can leave the chat during the upload.
    await ToastUtil.showLoading(upload, t('upload_loading'), false, 0);
    if (!isVideo) this.hasAsked();
  };

  markRead = (): void => this.connection.now()?.sendMarkMessageReadMessage();

  /** Asks for an agent, after a choice of the subject if the server offers any. */
  transfer = (): Promise<void> =>
    this.askForAgent(async () => {
      const types = await callApi(getBusinessTypes, { appid: RobotChatAppID });
      if (types?.length) this.append(choiceOf(types, chatTime()));
      else await this.joinQueue();
    });

  transferTo = (business: string): Promise<void> => this.askForAgent(() => this.joinQueue(business));

  /** Hides the button that asks for an agent, and shows it again after a failure. */
  private async askForAgent(ask: () => Promise<void>): Promise<void> {
    this.change({ showTopRightBtn: false });
    try {
      await ask();
    } catch (error) {
      this.change({ showTopRightBtn: !this.state.isService });
      throw error;
    }
  }

  private async joinQueue(business?: string): Promise<void> {
    const visit = stored.get('RobotChatParamsKey');
    if (!visit) return;
    try {
      await callApi(transferPeople, { userId: visit.CustomerId, dialogId: visit.DialogId, business });
    } catch (error) {
      if (!(error instanceof Failure) || error.shown || !error.message) throw error;
      await this.page.tell({ title: error.message, sure: t('sure') });
      throw shownFailure();
    }
  }

  /** Sends the rating that the service expects at the end of a dialog; the user isn't asked for one. */
  private async rate(): Promise<void> {
    const visit = stored.get('RobotChatParamsKey');
    if (!visit) return;
    const { CustomerId: UserId, DialogId } = visit;
    await callApi(evaluation, { UserId, DialogId, Type: 1, Memo: '', CloseDialog: false }, { quiet: true }).catch(
      () => undefined,
    );
  }

  /** Ends the dialog, and closes the screen a moment later. */
  end = async (): Promise<void> => {
    const visit = stored.get('RobotChatParamsKey');
    if (!visit) return;
    await this.rate();
    try {
      await callApi(endSessionByUser, { userId: visit.CustomerId, dialogId: visit.DialogId });
    } catch (error) {
      // The dialog may have ended although the request has failed. Then a new one starts.
      if (this.state.phase === 'over') void this.connection.connect();
      throw error;
    }
    ToastUtil.hideAllTips();
    setTimeout(this.page.close, MOMENT);
  };

  /** Loads the page of messages before the oldest one. */
  loadOlder = async (): Promise<void> => {
    if (this.oldest?.SerialNumber)
      await this.connection
        .now()
        ?.getMoreHistoryMessages(this.oldest.DialogId, this.oldest.SerialNumber)
        .catch(() => undefined);
  };

  private append(entry: ChatEntry): void {
    this.change({ entries: joined(this.state.entries, [entry]) });
  }

  private receive(record: ChatMessage): void {
    const { AppType, DialogType, SenderType, SerialNumber, SenderId } = record;
    if (AppType === Channel.people && SenderType === Sender.agent)
      this.connection.now()?.sendMarkMessageReadMessage(SerialNumber, SenderId);
    const messages = messagesIn(record);
    if (messages) return this.receiveList(messages);
    if (AppType === Channel.events) return this.receiveEvent(record);
    // Read marks, and responses to whether the robot's answer has helped, aren't shown.
    const isSilent = AppType === Channel.people ? DialogType === 3 : [3, 4, 6].includes(DialogType);
    if (!isSilent) this.append(entryOf(record));
  }

  private receiveList(messages: ChatMessage[]): void {
    const shown = messages.filter(isShownLater);
    // Events in the history may lack a serial number, so all messages are checked for one.
    const isHistory = !messages.length || [messages, shown].some((list) => list.at(-1)?.SerialNumber);
    const news = shown.map((message) => entryOf(message));
    const { entries } = this.state;
    if (!isHistory)
      return this.change({ isLoaded: true, entries: messages[0]!.Content ? joined(entries, news) : entries });
    const isNewest = !this.oldest;
    if (messages.length) this.oldest = messages.find(({ SerialNumber }) => SerialNumber);
    const hasNone = !messages.length;
    this.change({
      isLoaded: true,
      hasOlder: !hasNone,
      entries: hasNone ? entries : isNewest ? news : joined(news, entries),
    });
    void this.loadAvatars();
  }

  private async loadAvatars(): Promise<void> {
    const senders = this.state.entries.flatMap((entry) =>
      'message' in entry && entry.message.ServiceType === 2 && entry.message.SenderType !== Sender.user
        ? [entry.message.SenderId]
        : [],
    );
    const SenderIds = [...new Set(senders)].filter((sender) => sender && !this.state.avatars[sender]);
    if (!SenderIds.length) return;
    const found = await callApi(getUserIcons, { SenderIds }, { quiet: true }).catch(() => []);
    const pairs = (found ?? []).flatMap(({ SenderId, Avatar }) => (Avatar ? [[SenderId, Avatar] as const] : []));
    this.change({ avatars: { ...this.state.avatars, ...Object.fromEntries(pairs) } });
  }

  private receiveEvent(record: ChatMessage): void {
    switch (record.DialogType) {
      case DialogEvent.serviceJoined:
        return this.serviceJoined(record);
      case DialogEvent.ratingWanted:
        return void this.rate();
      case DialogEvent.businessTypeWanted:
        return void this.transfer().catch(showFailure);
      case DialogEvent.notice:
        return record.Content ? this.append(entryOf(record)) : undefined;
      case DialogEvent.queue:
        return this.append(entryOf(record, 'waitQueue'));
      case DialogEvent.over:
        return this.over(record);
      default:
        return undefined;
    }
  }

  private serviceJoined(record: ChatMessage): void {
    const { AdditionContent, SenderId, ServiceType, Content } = record;
    const agent = additionOf(record) as Partial<ChatAgentInfo>;
    if (!agent.ServiceType) return Content ? this.append(entryOf(record)) : undefined;
    if (agent.Avatar) {
      this.change({ avatars: { ...this.state.avatars, [SenderId]: agent.Avatar } });
      if (ServiceType === 1) stored.set('RobotAvatarKEY', { SenderId, Avatar: agent.Avatar });
    }
    stored.set('RobotChatInfoKey', AdditionContent);
    if (ServiceType !== 1) this.append(entryOf(record, 'serviceIn'));
    return this.change({ isService: agent.ServiceType === 2 });
  }

  private over(record: ChatMessage): void {
    if (record.Content) this.append(entryOf(record));
    const visit = stored.get('RobotChatParamsKey');
    if (visit) {
      const { CustomerId: customerId, DialogId: dialogId, CustomerName: customerName } = visit;
      callApi(dialogOver, { appid: RobotChatAppID, customerId, dialogId, customerName }, { quiet: true }).catch(
        () => undefined,
      );
    }
    // The next dialog starts with the robot, also after the chat was closed.
    stored.remove('RobotChatInfoKey');
    this.change({ isService: false });
    this.connection.end();
  }
}
