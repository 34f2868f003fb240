/** The address that the app was loaded from: the local service serves the app, too. */
export const pageOrigin: string = location.origin;

/** Whether there is a mouse, which can't swipe. */
export const hasMouse = (): boolean => matchMedia('(hover: hover)').matches;

/**
 * Chromium saves a script's compiled form when it runs it for the second time, and draws nothing meanwhile: that would fall into
 * the next start. So it is done in quiet moments of this visit, once for each build. Modules that are there already don't run again.
 */
export function prepareNextStart(): void {
  const scripts = [...document.querySelectorAll<HTMLScriptElement>('script[data-start]')].map(({ src }) => src);
  if (!scripts[0] || !('chrome' in window) || localStorage.getItem('CompiledCode') === scripts[0]) return;
  localStorage.setItem('CompiledCode', scripts[0]);
  for (const src of scripts)
    requestIdleCallback(() => document.head.append(Object.assign(document.createElement('script'), { src })));
}
