import { AppState } from 'react-native';
import { shownFailure, type Failure } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { ChatMessage } from './api';
import { RobotChatHelper } from './RobotChatHelper';

/** `lost` is followed by another attempt, `over` (the dialog has ended) only by the user's next message. */
export type ChatPhase = 'lost' | 'connecting' | 'connected' | 'over' | 'closed';

interface Options {
  message: (record: ChatMessage) => void;
  onPhase: (phase: ChatPhase) => void;
  /** The user may not use the chat. */
  onBarred: () => void;
  /** Without it nothing connects by itself. */
  isInFront: () => boolean;
}

/** The waits before each attempt to connect, in milliseconds. The last one repeats. */
const waits = [0, 1000, 2000, 5000, 10_000];

/** Keeps the chat connected. Each attempt has a helper of its own, and only the present one counts. */
export class ChatConnection {
  private phase: ChatPhase = 'lost';
  private helper?: RobotChatHelper;
  /** Failed attempts, one after the other. */
  private failures = 0;
  private timer?: ReturnType<typeof setTimeout>;
  /** What waits for the connection. */
  private readonly waiting = new Set<{ go: (helper: RobotChatHelper) => void; drop: (reason: Failure) => void }>();

  constructor(private readonly options: Options) {}

  private enter(phase: ChatPhase, helper?: RobotChatHelper): void {
    clearTimeout(this.timer);
    this.phase = phase;
    this.helper = helper;
    this.options.onPhase(phase);
  }

  /** For a user who is back: connects at once if the connection is lost. */
  connectAgain(): void {
    if (this.phase !== 'lost') return;
    this.failures = 0;
    void this.connect();
  }

  /** After the end of a dialog this begins another. */
  async connect(): Promise<void> {
    if (this.phase !== 'lost' && this.phase !== 'over') return;
    const helper = new RobotChatHelper({
      message: this.options.message,
      connectresult: (result) => {
        if (result?.Status !== 2) return;
        // The service has lost the dialog: another one begins.
        const visit = stored.get('RobotChatParamsKey');
        if (visit) stored.set('RobotChatParamsKey', { ...visit, DialogId: undefined });
        this.lose(helper);
      },
      closeChat: () => this.lose(helper),
    });
    this.enter('connecting', helper);
    // A refused visit opens the login, but not for those who have just closed it.
    const result = await helper.start(this.failures > 0 || Router.hasJustLeftLogin());
    if (this.helper !== helper) return;
    if (result === 'barred') return this.options.onBarred();
    if (result === 'failed') {
      this.failures++;
      // The attempts go on, but nobody has to wait that long with a text in the field.
      if (this.failures === waits.length) this.dropWaiting();
      return this.lose(helper);
    }
    this.failures = 0;
    this.enter('connected', helper);
    for (const { go } of this.waiting) go(helper);
    this.waiting.clear();
  }

  private lose(helper: RobotChatHelper): void {
    if (this.helper !== helper) return;
    helper.stop();
    this.enter('lost');
    this.timer = setTimeout(
      () => {
        if (this.options.isInFront() && AppState.currentState !== 'background') void this.connect();
      },
      waits[Math.min(this.failures, waits.length - 1)],
    );
  }

  /** Resolves once there is a connection, unless `stop` ends that. After an expired login there can't be one: the login opens instead. */
  connected(stop?: AbortSignal): Promise<RobotChatHelper> {
    // Phones finish an upload that is stopped at its very end.
    if (stop?.aborted) return Promise.reject(shownFailure());
    if (this.phase === 'connected') return Promise.resolve(this.helper!);
    if (this.phase !== 'closed' && !session.isSignedIn) {
      Router.login();
      return Promise.reject(shownFailure());
    }
    return new Promise((go, drop) => {
      const own = { go, drop };
      this.waiting.add(own);
      stop?.addEventListener('abort', () => {
        this.waiting.delete(own);
        drop(shownFailure());
      });
      // Whoever has left while a video was uploaded saw its progress until the end.
      if (this.phase === 'closed') this.dropWaiting();
      else void this.connect();
    });
  }

  /** The connection, if there is one by now. */
  now = (): RobotChatHelper | undefined => this.helper;

  /** The service has ended the dialog. */
  end(): void {
    const { helper } = this;
    const stop = () => helper?.stop();
    helper?.sendDialogOver().then(stop, stop);
    this.enter('over');
    if (this.waiting.size) void this.connect();
  }

  close(): void {
    this.helper?.stop();
    this.enter('closed');
    this.dropWaiting();
  }

  private dropWaiting(): void {
    if (this.waiting.size) ToastUtil.showText(t('chat_unsent'));
    for (const { drop } of this.waiting) drop(shownFailure());
    this.waiting.clear();
  }
}
