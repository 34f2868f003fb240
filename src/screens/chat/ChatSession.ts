import { AppState } from 'react-native';
import type { Call } from '@/core/contract';
import { clearBr } from '@/core/helpers/typing';
import { t } from '@/core/i18n/texts';
import { callApi, Failure, shownFailure, type CallArguments } from '@/core/net/callApi';
import { showFailure } from '@/core/net/queries';
import { uploadImage, uploadVideo } from '@/core/net/upload';
import { RobotChatAppID } from '@/core/settings';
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
import { Channel, choiceOf, DialogEvent, entryOf, isShownLater, joined, messagesIn, Sender } from './chatRecords';
import type { ChatEntry } from './chatRecords';
import { additionOf } from './content';
import { chatTime, RobotChatHelper } from './RobotChatHelper';

export interface ChatState {
  /** The oldest first. */
  entries: readonly ChatEntry[];
  /** Pictures of robot and agents, by sender. */
  avatars: Readonly<Record<string, string>>;
  isConnected: boolean;
  /** The newest messages have come. */
  isLoaded: boolean;
  /** There may be messages before the first one. */
  hasOlder: boolean;
  /** The dialog has ended. The next message begins another. */
  isOver: boolean;
  /** An agent serves the dialog: messages go to people, and the user can end it. */
  isService: boolean;
  /** The user may ask for an agent. */
  showTopRightBtn: boolean;
  /** Why no agent can be had. */
  refusal?: string;
}

interface Options {
  /** Closes the screen, wherever it is on the stack. */
  leave: () => void;
  /** Without it nothing connects by itself. */
  isInFront: () => boolean;
}

/** The waits before each attempt to connect, in milliseconds. The last one repeats. */
const waits = [0, 1000, 2000, 5000, 10_000];
const MOMENT = 1000;

/** Sends what the user wants done. Only a response of `false` is a refusal: most of these calls return nothing. */
async function carryOut<Sent>(call: Call<Sent, unknown>, ...sent: CallArguments<Sent>): Promise<void> {
  if ((await callApi(call, ...sent)) !== false) return;
  ToastUtil.showText(t('action_not_taken'));
  throw shownFailure();
}

/**
 * The user's chat with customer service while its screen is open. It lives outside of React, since messages go on arriving while
 * another screen covers this one.
 */
export class ChatSession {
  private state: ChatState;
  private readonly listeners = new Set<() => void>();
  private helper?: RobotChatHelper;
  /** Failed attempts to connect, one after the other. */
  private failures = 0;
  private isConnecting = false;
  private timer?: ReturnType<typeof setTimeout>;
  private isClosed = false;
  /** The next page of messages is the newest, and takes the place of the list. */
  private awaitsNewest = true;
  /** Where the history goes on. */
  private oldest?: ChatMessage;
  /** The user has asked for the dialog's end. */
  private isEnding = false;
  private isLeaving = false;
  /** What waits for the connection. */
  private readonly waiting = new Set<{ go: () => void; drop: (reason: Failure) => void }>();

  constructor(private readonly options: Options) {
    const robot = stored.get('RobotAvatarKEY');
    this.state = {
      entries: [],
      avatars: robot ? { [robot.SenderId]: robot.Avatar } : {},
      isConnected: false,
      isLoaded: false,
      hasOlder: true,
      isOver: false,
      isService: false,
      showTopRightBtn: false,
    };
  }

  getState = (): ChatState => this.state;

  listen = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  private change(news: Partial<ChatState>): void {
    this.state = { ...this.state, ...news };
    this.listeners.forEach((listener) => listener());
  }

  /** Starts the chat. Returns how to close it. */
  open(): () => void {
    const state = AppState.addEventListener('change', (now) => {
      // A dialog that has ended meanwhile begins anew.
      if (now === 'active') this.connectAgain(true);
    });
    void this.connect();
    return () => {
      state.remove();
      this.close();
    };
  }

  private close(): void {
    this.isClosed = true;
    clearTimeout(this.timer);
    this.helper?.stop();
    for (const { drop } of this.waiting) drop(shownFailure());
    this.waiting.clear();
    const user = stored.get('USERINFO');
    if (!user) return;
    const DialogId = stored.get('RobotChatParamsKey')?.DialogId ?? '';
    callApi(removePaidui, { AppId: RobotChatAppID, DialogId, UserId: user.UserId }, { quiet: true }).catch(
      () => undefined,
    );
  }

  /** For a screen that is in front again: connects at once if the connection is lost. */
  connectAgain = (isAfterEnd = false): void => {
    if (this.state.isConnected || this.isConnecting || (this.state.isOver && !isAfterEnd)) return;
    this.failures = 0;
    void this.connect();
  };

  /** `isRestart`: the user has ended the last dialog. */
  private async connect(isRestart = false): Promise<void> {
    if (this.isClosed || this.isConnecting) return;
    clearTimeout(this.timer);
    this.isConnecting = true;
    this.helper?.stop();
    const helper = new RobotChatHelper({
      message: (record) => this.receive(record),
      connectresult: (result) => {
        if (result?.Status === 2) this.forgetDialog();
      },
      closeChat: () => {
        this.change({ isConnected: false });
        this.retry();
      },
    });
    this.helper = helper;
    this.awaitsNewest = true;
    const result = await helper.start(this.failures > 0);
    this.isConnecting = false;
    if (this.isClosed || this.helper !== helper) return;
    if (result === 'barred') return this.options.leave();
    // It can be lost again by now.
    if (result === 'failed' || helper.getConnectState() !== 'Connected') {
      this.failures++;
      return this.retry(isRestart);
    }
    this.failures = 0;
    this.isEnding = false;
    this.change({ isConnected: true, isOver: false, ...this.whoServes(isRestart) });
    helper.sendMarkMessageReadMessage();
    for (const { go } of this.waiting) go();
    this.waiting.clear();
  }

  private retry(isRestart = false): void {
    clearTimeout(this.timer);
    if (this.isClosed || this.state.isOver) return;
    this.timer = setTimeout(
      () => {
        if (this.options.isInFront() && AppState.currentState !== 'background') void this.connect(isRestart);
      },
      waits[Math.min(this.failures, waits.length - 1)],
    );
  }

  /** The service has lost the dialog: another one begins. */
  private forgetDialog(): void {
    this.helper?.stop();
    const visit = stored.get('RobotChatParamsKey');
    if (visit) stored.set('RobotChatParamsKey', { ...visit, DialogId: undefined });
    this.change({ isConnected: false });
    this.retry();
  }

  /** What is known before the hub says who serves the dialog. */
  private whoServes(isRestart: boolean): Partial<ChatState> {
    if (isRestart) return { showTopRightBtn: true };
    const agent = stored.get('RobotChatInfoKey');
    if (!agent) return {};
    const isService = additionOf({ AdditionContent: agent }).ServiceType === 2;
    return { isService, showTopRightBtn: !isService && !!stored.get('RobotUserSendMessageKey') };
  }

  /** Resolves once there is a connection. After the end of a dialog this begins another. */
  private async connected(): Promise<RobotChatHelper> {
    if (!this.state.isConnected) {
      const isUp = new Promise<void>((go, drop) => this.waiting.add({ go, drop }));
      this.connectAgain(true);
      await isUp;
    }
    return this.helper!;
  }

  /** The hub sends each message back, and only then it shows. */
  private async deliver(send: (helper: RobotChatHelper, toRobot: boolean) => Promise<void>): Promise<void> {
    const helper = await this.connected();
    try {
      await send(helper, !this.state.isService);
    } catch {
      if (!this.isClosed) ToastUtil.showText(t('chat_may_be_unsent'));
      throw shownFailure();
    }
  }

  /** Whoever has asked the robot may ask for an agent next. */
  private offerAgent(): void {
    if (this.state.isService) return;
    stored.set('RobotUserSendMessageKey', '1');
    this.change({ showTopRightBtn: true });
  }

  sendText = async (typed: string): Promise<void> => {
    const text = clearBr(typed.trim());
    await this.deliver((helper, toRobot) => helper.sendNormalMessage(text, toRobot));
    this.offerAgent();
  };

  askRobot = async (question: string): Promise<void> => {
    await this.deliver((helper) => helper.sendNormalMessage(question, true));
    this.offerAgent();
  };

  /** Uploads a picture or video and sends it. */
  selectMedia = async ([file]: readonly PickedFile[]): Promise<void> => {
    if (!file) return;
    const isVideo = !!file.duration;
    // Without a mask: the user can leave the chat meanwhile.
    const showWait = () => ToastUtil.showLoadingWithText(t('upload_loading'), false, 0);
    try {
      if (isVideo) showWait();
      const address = isVideo ? await uploadVideo([file]) : (await uploadImage([file]))[0]!;
      if (this.isClosed) return;
      if (!this.state.isConnected) showWait();
      await this.deliver((helper, toRobot) =>
        isVideo
          ? helper.sendVideoMessage(address, toRobot)
          : helper.sendImageMessage(address, toRobot, { imageWidth: file.width, imageHeight: file.height }),
      );
    } finally {
      ToastUtil.hideLoading();
    }
    if (!isVideo) this.offerAgent();
  };

  markRead = (): void => this.helper?.sendMarkMessageReadMessage();

  /** Asks for an agent: at once, or after the choice of a business type. */
  transfer = async (): Promise<void> => {
    this.change({ showTopRightBtn: false });
    try {
      const types = await callApi(getBusinessTypes, { appid: RobotChatAppID });
      if (types?.length) this.append(choiceOf(types, chatTime()));
      else await this.transferTo();
    } catch (error) {
      this.change({ showTopRightBtn: !this.state.isService });
      throw error;
    }
  };

  transferTo = async (business?: string): Promise<void> => {
    const visit = stored.get('RobotChatParamsKey');
    if (!visit) return;
    try {
      await carryOut(transferPeople, { userId: visit.CustomerId, dialogId: visit.DialogId, business });
    } catch (error) {
      if (!(error instanceof Failure) || error.shown || !error.message) throw error;
      this.change({ refusal: error.message });
    }
  };

  closeRefusal = (): void => this.change({ refusal: undefined });

  /** The app rates the dialog by itself. */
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
    this.isEnding = true;
    await this.rate();
    await carryOut(endSessionByUser, { userId: visit.CustomerId, dialogId: visit.DialogId });
    ToastUtil.hideAllTips();
    this.isLeaving = true;
    // The end of the dialog, which the hub reports first, would begin another.
    clearTimeout(this.timer);
    setTimeout(this.options.leave, MOMENT);
  };

  /** Requests the messages before the first one. */
  loadOlder = async (): Promise<void> => {
    if (this.oldest?.SerialNumber && this.state.isConnected)
      await this.helper?.getMoreHistoryMessages(this.oldest.DialogId, this.oldest.SerialNumber).catch(() => undefined);
  };

  private append(entry: ChatEntry): void {
    this.change({ entries: joined(this.state.entries, [entry]) });
  }

  private receive(record: ChatMessage): void {
    const { AppType, DialogType, SenderType, SerialNumber, SenderId } = record;
    if (AppType === Channel.people && SenderType === Sender.agent)
      this.helper?.sendMarkMessageReadMessage(SerialNumber, SenderId);
    const messages = messagesIn(record);
    if (messages) return this.receiveList(messages);
    if (AppType === Channel.events) return this.receiveEvent(record);
    // Read marks, and whether the robot has helped.
    const isSilent = AppType === Channel.people ? DialogType === 3 : [3, 4, 6].includes(DialogType);
    if (!isSilent) this.append(entryOf(record));
  }

  private receiveList(messages: ChatMessage[]): void {
    const isHistory = !messages.length || !!messages.at(-1)!.SerialNumber;
    const news = messages.filter(isShownLater).map((message) => entryOf(message));
    const { entries } = this.state;
    if (!isHistory) {
      if (messages[0]!.Content) this.change({ entries: joined(entries, news) });
      return;
    }
    const isNewest = this.awaitsNewest;
    this.awaitsNewest = false;
    if (messages.length) this.oldest = messages[0];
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
    const helper = this.helper;
    const stop = () => helper?.stop();
    helper?.sendDialogOver().then(stop, stop);
    this.change({ isService: false, isConnected: false, isOver: true });
    if (this.isEnding && !this.isLeaving) this.timer = setTimeout(() => void this.connect(true), MOMENT);
  }
}
