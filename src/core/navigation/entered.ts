import { t } from '@/core/i18n/texts';
import { makeShared } from '@/core/shared';
import { askOn, questions } from './questions';
import { holds } from './stack';

interface Field {
  screen: string;
  /** The page or dialog that it stands in. */
  form: number;
  isEntered: () => boolean;
}

/** The fields with something that the user has entered. */
export const entered = makeShared<readonly Field[]>([]);

/** Whether a page holds something that the user has entered. */
export const hasEntered = (route: Parameters<typeof holds>[0]): boolean =>
  entered.get().some(({ screen, isEntered }) => holds(route, screen) && isEntered());

/** What was entered on a screen has been sent: it may close. */
export const forgetEntered = (key: string): void => entered.set(entered.get().filter(({ screen }) => screen !== key));

let hasAgreed = false;

/** Asks whether the user gives up what they have begun. If so, `go` closes it without a second question. */
export async function askToLeave(go: () => void): Promise<void> {
  const question = {
    title: t('leave_page_title'),
    message: t('leave_page_tip'),
    cancel: t('leave_page_stay'),
    sure: t('leave_page'),
  };
  // Whoever follows another notice meanwhile gives up the first one.
  for (const { page, answer } of questions.get()) if (!page) answer(false);
  // Wherever the user is: a notice or link may lead away from any page.
  if (!(await askOn('', question))) return;
  hasAgreed = true;
  try {
    go();
  } finally {
    hasAgreed = false;
  }
}

/** Closes pages, but asks first if one of them holds something that the user has entered. */
export function closeAsking(closed: readonly Parameters<typeof holds>[0][], go: () => void): void {
  if (!hasAgreed && closed.some(hasEntered)) void askToLeave(go);
  else go();
}
