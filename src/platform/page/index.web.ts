import { storage } from '@/platform/storage';

/** The address from which the app was loaded. The local service has the same one. */
export const pageOrigin: string = location.origin;

/** Whether the user has a mouse, which can't swipe. */
export const hasMouse = (): boolean => matchMedia('(hover: hover)').matches;

/** Fades out a closed element. Browsers remove it at once, so a copy is left in its place. */
export function fadeAway(view: unknown): void {
  const element = view as HTMLElement;
  const copy = element.cloneNode(true) as HTMLElement;
  copy.inert = true;
  // Hides the copy from screen readers, and from journeys, which would find two dialogs.
  copy.ariaHidden = 'true';
  const { left, top, width, height } = element.getBoundingClientRect();
  copy.style.cssText += `position:fixed;left:${left}px;top:${top}px;width:${width}px;height:${height}px`;
  document.body.append(copy);
  const inside = copy.querySelectorAll('*');
  element.querySelectorAll('*').forEach(({ scrollTop }, index) => scrollTop && (inside[index]!.scrollTop = scrollTop));
  // Starts at the current opacity, since the element may still be fading in.
  copy.animate({ opacity: [getComputedStyle(element).opacity, '0'] }, { duration: 130, fill: 'forwards' }).onfinish =
    () => copy.remove();
}

const tabs = new BroadcastChannel('tabs');

/** Sends a message to the app's other tabs. */
export const tellTabs = (message: unknown): void => tabs.postMessage(message);
export const onTabMessage = (listener: (message: unknown) => void): void =>
  void (tabs.onmessage = ({ data }) => listener(data));

/**
 * Runs a function in only one of the app's tabs. When it has ended there, or that tab has closed, it runs in the next
 * tab. After `patience` milliseconds, this tab doesn't wait any longer, since the system may have frozen the other one.
 */
export function inOneTab(name: string, run: () => Promise<void>, patience?: number): void {
  let running: Promise<void> | undefined;
  const runOnce = () => (running ??= run());
  const options = patience ? { signal: AbortSignal.timeout(patience) } : {};
  // Pages without https have no locks, and browsers that forbid storage refuse them.
  const turn = Promise.resolve(navigator.locks?.request(name, options, runOnce));
  void turn.catch(() => undefined).then(runOnce);
}

/**
 * Chromium caches the compiled code of a script when it runs for the second time, which blocks rendering. To keep that
 * out of the next start, the scripts run again while this visit is idle, once per build. Modules that are already
 * defined don't run again.
 */
export function prepareNextStart(): void {
  const scripts = [...document.querySelectorAll<HTMLScriptElement>('script[data-start]')].map(({ src }) => src);
  if (!scripts[0] || !('chrome' in window) || storage.read('CompiledCode') === scripts[0]) return;
  storage.write({ CompiledCode: scripts[0] });
  for (const src of scripts)
    requestIdleCallback(() => document.head.append(Object.assign(document.createElement('script'), { src })));
}

/** Resolves when the browser is idle for a while, and not just between two frames of an animation. */
const idle = () =>
  new Promise<void>((resolve) => {
    // Safari doesn't support it.
    if (!('requestIdleCallback' in window)) return void setTimeout(resolve, 300);
    const ask = () => requestIdleCallback((time) => (time.timeRemaining() > 30 ? resolve() : ask()));
    ask();
  });

/** Loads code in advance, one part after the other, while the browser is idle. */
export async function loadWhileIdle(loads: readonly (() => Promise<unknown>)[]): Promise<void> {
  for (const load of loads) {
    await idle();
    // If this fails, the code loads when it is needed.
    await load().catch(() => undefined);
  }
}

/**
 * Reads the saved place after a reload. In a wide window the app runs in a frame, and either of them may have been
 * reloaded.
 */
function readPlace(): string | undefined {
  try {
    const loads = [self, top ?? self].flatMap(({ performance }) => performance.getEntriesByType('navigation'));
    const isAgain = loads.some((load) => (load as PerformanceNavigationTiming).type !== 'navigate');
    return (isAgain && sessionStorage.getItem('place')) || undefined;
  } catch {
    // The surrounding window belongs to another site, or the browser forbids storage.
    return undefined;
  }
}

/** The place that the app saved before this page was reloaded. */
export const placeBefore = readPlace();

/** Saves the place whenever the user leaves the page, since mobile browsers may end it in the background. */
export function keepPlace(getPlace: () => string): void {
  const keep = () => {
    try {
      sessionStorage.setItem('place', getPlace());
    } catch {
      // Without storage, a reload opens home.
    }
  };
  addEventListener('pagehide', keep);
  document.addEventListener('visibilitychange', keep);
}
