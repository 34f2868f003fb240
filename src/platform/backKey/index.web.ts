import type { Navigation } from './types';

const handlers: (() => boolean)[] = [];
let onHandlers: () => void = () => undefined;

/** Handles Escape and the browser's back button. The handler that was added last runs first; `true` means that it has dealt with it. */
export function onBackKey(handle: () => boolean): () => void {
  handlers.push(handle);
  onHandlers();
  return () => {
    handlers.splice(handlers.lastIndexOf(handle), 1);
    onHandlers();
  };
}

const isHandled = (): boolean => handlers.findLast((handle) => handle()) !== undefined;

/**
 * Goes to another of the app's entries, and resolves once it is there, however long that takes: a second step meanwhile would leave the site.
 * The app's entries are counted alone, without those that frames have left behind.
 */
async function travel(by: number): Promise<void> {
  // Pages in a sandbox aren't told their entry.
  const current = 'navigation' in window ? navigation.currentEntry : null;
  if (current) {
    const target = navigation.entries()[current.index + by];
    // Fails when the user goes elsewhere meanwhile.
    if (target) await navigation.traverseTo(target.key).committed?.catch(() => undefined);
  } else {
    // Older browsers tell nothing when they have only gone back in a frame: then the user's next step ends the wait.
    await new Promise((resolve) => {
      addEventListener('popstate', resolve, { once: true });
      history.go(by);
    });
  }
  // Chromium's tab would go on showing the title of the entry that was left.
  const { title } = document;
  document.title = '';
  document.title = title;
}

/**
 * Keeps one history entry for each step that the app can go back, so that the back button never leaves the site too early.
 * Entries know nothing but their number: the app alone decides what "back" closes. Call the result after each navigation.
 */
export function followNavigation({ getDepth, getAddress, goBack, closeOverlay }: Navigation): () => void {
  const getEntry = (): number | undefined => (history.state as { entry?: number } | null)?.entry;
  // After a reload the app is at its start, and the entry is still that of the screen which was open.
  let entry = getEntry() ?? 0;
  history.replaceState({ entry }, '');
  /** For each entry ahead of this one, the next one last: opens its screen again. */
  let ahead: ((() => void) | undefined)[] = [];
  /** How many entries the user has gone back that the app hasn't: something refused to close. */
  let refused = 0;
  let isTravelling = false;
  let isSyncing = false;
  let isStale = false;

  /** The event of such a step may come late. It is the app's own, not the user's "back". */
  async function go(by: number): Promise<void> {
    isTravelling = true;
    await travel(by);
    isTravelling = false;
    entry = getEntry() ?? entry;
  }

  /** Brings the history to the app's depth. Answers whether there may be more to do. */
  async function step(): Promise<boolean> {
    // A dialog over the first screen needs an entry, or the back button would leave the site.
    const missing = Math.max(getDepth(), handlers.length && 1) - entry;
    if (missing > 0 && refused > 0) {
      // A new entry in its place would be skipped by Chromium's back button: nobody has touched the page since.
      const by = Math.min(missing, refused);
      refused = 0;
      ahead.length -= by;
      await go(by);
      return true;
    }
    for (let count = 0; count < missing; count++) history.pushState({ entry: ++entry }, '', getAddress());
    if (missing > 0) ahead = [];
    if (missing >= 0) return false;
    ahead.push(...new Array<undefined>(-missing));
    await go(missing);
    return true;
  }

  async function sync(): Promise<void> {
    isStale = true;
    if (isSyncing) return;
    isSyncing = true;
    for (let tries = 0; isStale && tries < 10; tries++) {
      // What closes as something else opens is one change.
      await new Promise((resolve) => setTimeout(resolve));
      isStale = false;
      if (await step()) isStale = true;
    }
    refused = 0;
    if (location.pathname !== getAddress() || getEntry() !== entry) history.replaceState({ entry }, '', getAddress());
    isSyncing = false;
  }

  addEventListener('popstate', () => {
    const moved = (getEntry() ?? entry) - entry;
    entry += moved;
    if (isTravelling || !moved) return;
    for (let count = moved; count < 0; count++) ahead.push(isHandled() ? undefined : goBack());
    for (let count = moved; count > 0; count--) ahead.pop()?.();
    refused = Math.max(-moved, 0);
    return void sync();
  });
  // Captures the event: text fields of React Native Web don't let it bubble.
  addEventListener(
    'keydown',
    (event) => {
      if (event.key === 'Escape' && !event.isComposing && !isHandled()) closeOverlay();
    },
    true,
  );
  onHandlers = () => void sync();
  void sync();
  return onHandlers;
}
