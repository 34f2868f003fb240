/** Only browsers load the app from the service. On phones its address is a setting. */
export const pageOrigin = '';

/** Whether there is a mouse: it can't swipe. */
export const hasMouse = (): boolean => false;

/** Phones fade an overlay route out by themselves. */
export const fadeAway = (_view: unknown): void => undefined;

/** On phones the code is compiled at build time. */
export const prepareNextStart = (): void => undefined;

/** Phones have all code from the start. */
export const loadWhileIdle = async (_loads: readonly (() => Promise<unknown>)[]): Promise<void> => undefined;

/** Only browsers show the app in several tabs at once. */
export const tellTabs = (_message: unknown): void => undefined;
export const onTabMessage = (_listener: (message: unknown) => void): void => undefined;
export const inOneTab = (_name: string, run: () => Promise<void>, _patience?: number): void =>
  void Promise.resolve().then(run);

/** Only browsers reload. */
export const placeBefore: string | undefined = undefined;
export const keepPlace = (_getPlace: () => string): void => undefined;
