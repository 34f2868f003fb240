import { emit } from '@/core/events';
import { makeShared } from '@/core/shared';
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
export const askToLeave = (go: () => void): void =>
  emit('AskToLeave', {
    go: () => {
      hasAgreed = true;
      try {
        go();
      } finally {
        hasAgreed = false;
      }
    },
  });

/** Closes pages, but asks first if one of them holds something that the user has entered. */
export function closeAsking(closed: readonly Parameters<typeof holds>[0][], go: () => void): void {
  if (!hasAgreed && closed.some(hasEntered)) askToLeave(go);
  else go();
}
