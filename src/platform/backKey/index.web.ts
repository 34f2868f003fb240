import type { Navigation } from './types';

const handlers: (() => boolean)[] = [];
let onHandlers: () => void = () => undefined;

/**
 * Handles the Escape key and the browser's back button. The last added handler runs first, and returns `true` if it has
 * handled it.
 */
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
 * Goes to another history entry of the app. Resolves once the browser is there, however long that takes, since a second
 * step in the meantime would leave the site. Entries that frames have created are skipped.
 */
async function travel(by: number): Promise<void> {
  // Sandboxed pages have no current entry.
  const current = 'navigation' in window ? navigation.currentEntry : null;
  if (current) {
    const target = navigation.entries()[current.index + by];
    // Fails if the user navigates elsewhere in the meantime.
    if (target) await navigation.traverseTo(target.key).committed?.catch(() => undefined);
  } else {
    // Older browsers send no event if only a frame has gone back. In that case, the user's next step ends the wait.
    await new Promise((resolve) => {
      addEventListener('popstate', resolve, { once: true });
      history.go(by);
    });
  }
  // Without this, Chromium's tab would keep the title of the previous entry.
  const { title } = document;
  document.title = '';
  document.title = title;
}

/**
 * Keeps one history entry for each step that the app can go back, so that the back button doesn't leave the site too
 * early. Entries only contain their number, since the app itself decides what "back" closes. Call the returned function
 * after each navigation.
 */
export function followNavigation({ getDepth, getAddress, goBack, closeOverlay }: Navigation): () => void {
  const getEntry = (): number | undefined => (history.state as { entry?: number } | null)?.entry;
  // After a reload, the app starts at its first screen, but the entry is still that of the previous screen.
  let entry = getEntry() ?? 0;
  history.replaceState({ entry }, '');
  /** Functions that reopen the screens of the entries ahead, with the next one last. */
  let ahead: ((() => void) | undefined)[] = [];
  /** How many entries the browser has gone back without the app, because a screen has refused to close. */
  let refused = 0;
  let isTravelling = false;
  let isSyncing = false;
  let isStale = false;

  /**
   * Goes through the history for the app. The event may arrive late, and must not be taken for the user's back button.
   */
  async function go(by: number): Promise<void> {
    isTravelling = true;
    await travel(by);
    isTravelling = false;
    entry = getEntry() ?? entry;
  }

  /** Adjusts the history to the app's depth. Returns whether to check it again. */
  async function step(): Promise<boolean> {
    // A dialog on the first screen also needs an entry. Otherwise the back button would leave the site.
    const missing = Math.max(getDepth(), handlers.length && 1) - entry;
    if (missing > 0 && refused > 0) {
      // Goes forward instead of adding a new entry, which Chromium's back button would skip, since the user hasn't
      // touched the page since.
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
      // Waits, so that a screen that closes while another opens counts as one change.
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
  // Uses the capture phase, since text fields of React Native Web stop the event.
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
