import { use, useRef, useState } from 'react';
import { Failure, isUnanswered } from './callApi';
import { latestReload } from './reload';
import { withTimeout } from '@/core/helpers/withTimeout';
import { hasId, type Id } from '@/core/helpers/sameId';
import { t } from '@/core/i18n/texts';
import { ThisRoute } from '@/core/navigation/router';
import { questions } from '@/core/navigation/questions';
import { isUploading, nextMoment, useSending } from '@/core/navigation/sending';
import { report } from '@/core/report';
import { useShared } from '@/core/shared';
import { ToastUtil } from '@/core/ToastUtil';

/** Shows a failure once. What isn't a server's refusal is a bug of ours, and reported besides. */
export function showFailure(error: unknown): void {
  const failure = error instanceof Failure ? error : undefined;
  if (!failure) report('action', error);
  if (!failure?.shown) ToastUtil.showText(failure?.message || t('refused'));
}

async function attempt(action: () => Promise<unknown>): Promise<'done' | 'unsure' | 'refused'> {
  try {
    await action();
    return 'done';
  } catch (error) {
    showFailure(error);
    return isUnanswered(error) ? 'unsure' : 'refused';
  }
}

interface Run<Sent> {
  sent: Sent;
  began: number;
  isAnswered: boolean;
}

/** What is dropped so soon is an impatient tap. */
const IMPATIENCE = 1000;

/** `excludes`: whether a run that isn't over keeps another one from beginning. */
function useRuns<Sent extends unknown[]>(
  action: (...sent: Sent) => Promise<unknown>,
  excludes: (one: Run<Sent>, next: Sent) => boolean,
  isQuick = false,
) {
  const [runs, setRuns] = useState<readonly Run<Sent>[]>([]);
  const latest = useRef(runs);
  // Nothing turns behind a question: the action waits for the user.
  const { key } = use(ThisRoute);
  const askedAt = useShared(questions, (all) => all.findLast(({ page }) => page === key)?.openedAt ?? 0);
  const change = (next: readonly Run<Sent>[]) => {
    latest.current = next;
    setRuns(next);
  };
  const run = async (...sent: Sent): Promise<boolean> => {
    const before = latest.current.find((one) => excludes(one, sent));
    if (before) {
      if (!before.isAnswered && Date.now() - before.began > IMPATIENCE) ToastUtil.showText(t('still_waiting'));
      return false;
    }
    const own = { sent, began: nextMoment(), isAnswered: false };
    change([...latest.current, own]);
    const earlier = latestReload();
    const result = await attempt(() => action(...sent));
    own.isAnswered = true;
    const end = () => change(latest.current.filter((one) => one !== own));
    // What the server has refused can be corrected and sent again at once.
    if (isQuick || result === 'refused' || latestReload() === earlier) end();
    else void withTimeout(latestReload()).then(end);
    return result === 'done';
  };
  return { run, runs: runs.filter(({ began }) => began > askedAt) };
}

/**
 * Something that the user does: one run at a time, its failure shown once. `run` resolves to whether it succeeded. When it has changed
 * something, `isBusy` lasts until the screen shows that; meanwhile only something else can be done (`run` with other arguments).
 * As long as it is busy, the inputs of its screen stay as they are: what they show is what is sent.
 */
export function useAction<Sent extends unknown[]>(action: (...sent: Sent) => Promise<unknown>) {
  const { run, runs } = useRuns(
    action,
    ({ sent, isAnswered }, next) => !isAnswered || next.every((each, at) => Object.is(each, sent[at])),
  );
  useSending(runs.at(-1)?.began);
  const { key } = use(ThisRoute);
  const send = async (...sent: Sent): Promise<boolean> => {
    if (!isUploading(key)) return run(...sent);
    ToastUtil.showText(t('upload_first'));
    return false;
  };
  return { run: send, isBusy: runs.length > 0 };
}

/**
 * The same for what people turn round or repeat at once, such as switches, hearts and messages, and for what sends nothing of a form, such as
 * an explanation: `isBusy` ends with the response, and the inputs stay free.
 */
export function useQuickAction<Sent extends unknown[]>(action: (...sent: Sent) => Promise<unknown>) {
  const { run, runs } = useRuns(action, () => true, true);
  return { run, isBusy: runs.length > 0 };
}

const share = (some: Id | readonly Id[], others: Id | readonly Id[]): boolean =>
  [some].flat().some((id) => hasId([others].flat(), id));

/**
 * The same for the rows of a list: one run at a time for each, by its id or those of all that are selected. None waits for another, but no
 * row is in two runs.
 */
export function useRowAction<Sent extends unknown[], Rows extends Id | readonly Id[] = string>(
  action: (rows: Rows, ...sent: Sent) => Promise<unknown>,
) {
  const { run, runs } = useRuns(
    (...sent: [Rows, ...Sent]) => action(...sent),
    ({ sent: [rows] }, [next]) => share(rows, next),
  );
  /** What the run of a row was started with, while it lasts. */
  const running = (rows: Rows) => runs.find(({ sent }) => share(sent[0], rows))?.sent;
  return { run, running, isBusy: (rows: Rows) => !!running(rows) };
}
