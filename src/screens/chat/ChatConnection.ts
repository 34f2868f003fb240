import { AppState } from 'react-native';
import { shownFailure, type Failure } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { session } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import type { ChatMessage } from './api';
import { RobotChatHelper } from './RobotChatHelper';

/** After `lost` the chat reconnects by itself. After `over`, the end of a dialog, it connects once the user sends another message. */
export type ChatPhase = 'lost' | 'connecting' | 'connected' | 'over' | 'closed';

interface Options {
  message: (record: ChatMessage) => void;
  onPhase: (phase: ChatPhase) => void;
  /** Called when the user is banned from the chat. */
  onBarred: () => void;
  /** Whether the chat's screen is in front. Otherwise nothing reconnects by itself. */
  isInFront: () => boolean;
}

/** The delays before each attempt to connect, in milliseconds. The last one repeats. */
const waits = [0, 1000, 2000, 5000, 10_000];

/** Keeps the chat connected. Each attempt creates its own `RobotChatHelper`; earlier ones are ignored. */
export class ChatConnection {
  private phase: ChatPhase = 'lost';
  private helper?: RobotChatHelper;
  /** The number of failed attempts in a row. */
  private failures = 0;
  private timer?: ReturnType<typeof setTimeout>;
  /** Messages that wait for the connection. */
  private readonly waiting = new Set<{ go: (helper: RobotChatHelper) => void; drop: (reason: Failure) => void }>();

  constructor(private readonly options: Options) {}

  private enter(phase: ChatPhase, helper?: RobotChatHelper): void {
    clearTimeout(this.timer);
    this.phase = phase;
    this.helper = helper;
    this.options.onPhase(phase);
  }

  /** Connects at once if the connection is lost, since the user has returned. */
  connectAgain(): void {
    if (this.phase !== 'lost') return;
    this.failures = 0;
    void this.connect();
  }

  /** Connects, unless it does already. After the end of a dialog, this starts a new one. */
  async connect(): Promise<void> {
    if (this.phase !== 'lost' && this.phase !== 'over') return;
    const helper = new RobotChatHelper({
      message: this.options.message,
      connectresult: (result) => {
        if (result?.Status !== 2) return;
        // The service no longer knows the dialog, so the next attempt starts a new one.
        const visit = stored.get('RobotChatParamsKey');
        if (visit) stored.set('RobotChatParamsKey', { ...visit, DialogId: undefined });
        this.lose(helper);
      },
      closeChat: () => this.lose(helper),
    });
    this.enter('connecting', helper);
    // A rejected login opens the login page, but not for users who have just closed that page.
    const result = await helper.start(this.failures > 0 || Router.hasJustLeftLogin());
    if (this.helper !== helper) return;
    if (result === 'barred') return this.options.onBarred();
    if (result === 'failed') {
      this.failures++;
      // The attempts go on, but messages that wait are dropped, so that the user can edit them again.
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

  /** Resolves once the chat is connected; rejects when `stop` aborts. Opens the login instead if the session has expired. */
  connected(stop?: AbortSignal): Promise<RobotChatHelper> {
    // On phones, an upload that is aborted at the last moment still completes.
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
      // The chat was closed while a video was uploading. Its progress was still visible, so a toast says that the video isn't sent.
      if (this.phase === 'closed') this.dropWaiting();
      else void this.connect();
    });
  }

  /** The current connection, if there is one. */
  now = (): RobotChatHelper | undefined => this.helper;

  /** Called when the service has ended the dialog. */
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
