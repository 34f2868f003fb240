import { storage } from '@/platform/storage';

/** The address that the app was loaded from: the local service serves the app, too. */
export const pageOrigin: string = location.origin;

/** Whether there is a mouse: it can't swipe. */
export const hasMouse = (): boolean => matchMedia('(hover: hover)').matches;

/** Browsers remove a closed element at once: leaves a copy that fades out in its place. */
export function fadeAway(view: unknown): void {
  const element = view as HTMLElement;
  const copy = element.cloneNode(true) as HTMLElement;
  copy.inert = true;
  // Journeys look for dialogs by their role, and would find two.
  copy.ariaHidden = 'true';
  const { left, top, width, height } = element.getBoundingClientRect();
  copy.style.cssText += `position:fixed;left:${left}px;top:${top}px;width:${width}px;height:${height}px`;
  document.body.append(copy);
  const inside = copy.querySelectorAll('*');
  element.querySelectorAll('*').forEach(({ scrollTop }, index) => scrollTop && (inside[index]!.scrollTop = scrollTop));
  // It may not have appeared yet itself.
  copy.animate({ opacity: [getComputedStyle(element).opacity, '0'] }, { duration: 130, fill: 'forwards' }).onfinish =
    () => copy.remove();
}

const tabs = new BroadcastChannel('tabs');

/** Sends a message to the app's other tabs. */
export const tellTabs = (message: unknown): void => tabs.postMessage(message);
export const onTabMessage = (listener: (message: unknown) => void): void =>
  void (tabs.onmessage = ({ data }) => listener(data));

/**
 * Runs something that one tab does for all: when it has ended there, or that tab has closed, the next one runs it. After `patience`
 * milliseconds this tab doesn't wait any longer: the system may have frozen the other one.
 */
export function inOneTab(name: string, run: () => Promise<void>, patience?: number): void {
  let running: Promise<void> | undefined;
  const runOnce = () => (running ??= run());
  const options = patience ? { signal: AbortSignal.timeout(patience) } : {};
  // There are no locks where the page isn't loaded securely, and browsers that forbid storage refuse them.
  const turn = Promise.resolve(navigator.locks?.request(name, options, runOnce));
  void turn.catch(() => undefined).then(runOnce);
}

/**
 * Chromium caches a script's compiled code when it runs for the second time, which blocks rendering. So that this doesn't slow down the
 * next start, the scripts run again while this visit is idle, once for each build. Modules that are defined already don't run again.
 */
export function prepareNextStart(): void {
  const scripts = [...document.querySelectorAll<HTMLScriptElement>('script[data-start]')].map(({ src }) => src);
  if (!scripts[0] || !('chrome' in window) || storage.read('CompiledCode') === scripts[0]) return;
  storage.write({ CompiledCode: scripts[0] });
  for (const src of scripts)
    requestIdleCallback(() => document.head.append(Object.assign(document.createElement('script'), { src })));
}

/** Resolves when nothing has to be rendered for a while: between the frames of an animation or a scroll there is less time. */
const idle = () =>
  new Promise<void>((resolve) => {
    // Safari has none.
    if (!('requestIdleCallback' in window)) return void setTimeout(resolve, 300);
    const ask = () => requestIdleCallback((time) => (time.timeRemaining() > 30 ? resolve() : ask()));
    ask();
  });

/** Loads code before it is needed, one piece after the other while the browser is idle. */
export async function loadWhileIdle(loads: readonly (() => Promise<unknown>)[]): Promise<void> {
  for (const load of loads) {
    await idle();
    // It loads when it is needed, then.
    await load().catch(() => undefined);
  }
}

/** In a wide window the app runs in a frame: either may have been reloaded, and the frame's history is new after that of the window. */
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

/** What the app kept before this page was reloaded. */
export const placeBefore = readPlace();

/** Keeps the place whenever the user leaves the page: phones' browsers may end it in the background. */
export function keepPlace(getPlace: () => string): void {
  const keep = () => {
    try {
      sessionStorage.setItem('place', getPlace());
    } catch {
      // A reload leads home.
    }
  };
  addEventListener('pagehide', keep);
  document.addEventListener('visibilitychange', keep);
}
