import { Platform } from 'react-native';
import { showCustomBottomToast } from '@/platform/toast';
import { pauseLeft } from '@/core/helpers/time';
import { t } from '@/core/i18n/texts';
import { makeShared, useShared } from '@/core/shared';

/** Toasts and the loading indicator above every screen. `Toasts` renders them. */
export interface Toast {
  id: number;
  kind: 'text' | 'loading';
  content: string;
  /** Blocks taps while it shows. */
  mask: boolean;
  /** Opens what it tells of. */
  onPress?: (() => void) | undefined;
  endsAt: number;
}

const SHORT = 2000;
const LONG = 3000;
/** Long enough to read it: a Chinese character takes longer than a letter. */
const readingTime = (text: string, least: number): number =>
  Math.max(least, text.length * 60 + (text.match(/\p{Script=Han}/gu)?.length ?? 0) * 90);
/** Toasts that can be tapped stay longer. */
const TAPPABLE = 8000;
/** A loading indicator hides by itself, and says so: what takes longer doesn't lock the app. 0 keeps it until it is hidden. */
const LOADING = 15_000;

const toasts = makeShared<readonly Toast[]>([]);
let lastId = 0;
let delaySaidAt = 0;

const timers = new Map<number, ReturnType<typeof setTimeout>>();

function update(next: readonly Toast[]): void {
  for (const { id } of toasts.get()) {
    if (next.some((toast) => toast.id === id)) continue;
    clearTimeout(timers.get(id));
    timers.delete(id);
  }
  toasts.set(next);
}

interface Wait extends Pick<Toast, 'content' | 'mask'> {
  duration: number;
}

/** All that the user is waiting for. The latest shows and, once that has ended, the one before. */
let waits: readonly Wait[] = [];

function setWaits(next: readonly Wait[]): void {
  const [before, latest] = [waits.at(-1), next.at(-1)];
  waits = next;
  if (latest === before) return;
  if (latest) show('loading', latest.content, latest.mask, latest.duration);
  else update(toasts.get().filter((toast) => toast.kind !== 'loading'));
}

function show(kind: Toast['kind'], content: string, mask: boolean, duration: number, onPress?: () => void): void {
  const id = ++lastId;
  // A repeated message replaces the one that still shows.
  const others = toasts.get().filter((toast) => toast.kind !== kind || (kind === 'text' && toast.content !== content));
  const toast = { id, kind, content, mask, onPress, endsAt: Date.now() + duration };
  // They stack on the bottom edge: where the upper one ends first, the others stay in their place.
  update([...others, toast].sort((one, other) => one.endsAt - other.endsAt));
  if (duration)
    timers.set(
      id,
      setTimeout(() => {
        if (kind === 'text') return update(toasts.get().filter((toast) => toast.id !== id));
        setWaits(waits.filter((wait) => !wait.duration));
        return ToastUtil.showDelay();
      }, duration),
    );
}

export const ToastUtil = {
  showText: (text: string, mask = false): void => show('text', text, mask, readingTime(text, SHORT)),
  showLongText: (text: string, mask = false): void => show('text', text, mask, readingTime(text, LONG)),
  /** An answer takes long. Said once for all that the user is waiting for. */
  showDelay: (): void => {
    if (pauseLeft(LOADING, delaySaidAt)) return;
    delaySaidAt = Date.now();
    ToastUtil.showText(t('no_answer_yet'));
  },
  showLink: (text: string, open: () => void): void =>
    show('text', text, false, TAPPABLE, () => {
      ToastUtil.hideText(text);
      open();
    }),
  /** Shows the loading indicator as long as `work` runs. `say` changes its text, and shows it again where it was hidden. */
  showLoading: async <Result>(
    work: Promise<Result> | ((say: (text: string) => void) => Promise<Result>),
    text = '',
    mask = true,
    duration = LOADING,
  ): Promise<Result> => {
    let own: Wait | undefined;
    const others = () => waits.filter((wait) => wait !== own);
    let isOver = false;
    const say = (content: string) => {
      // Phones may deliver the progress of an upload after its response.
      if (!isOver) setWaits([...others(), (own = { content, mask, duration })]);
    };
    say(text);
    try {
      return await (typeof work === 'function' ? work(say) : work);
    } finally {
      isOver = true;
      setWaits(others());
    }
  },
  hideAllTips: (): void => {
    waits = [];
    update([]);
  },
  hideText: (text: string): void => update(toasts.get().filter(({ content }) => content !== text)),
  /** Hides the loading indicator, whatever still runs. */
  hideLoading: (): void => setWaits([]),
  showBottomToast: (text: string): void =>
    Platform.OS === 'android' ? showCustomBottomToast(text) : ToastUtil.showText(text),
};

export const useToasts = (): readonly Toast[] => useShared(toasts);
