/** Empty on phones, where the service's address is a setting. Only browsers load the app from the service. */
export const pageOrigin = '';

/** Whether the user has a mouse, which can't swipe. */
export const hasMouse = (): boolean => false;

/** Only needed in browsers. Phones fade out overlay routes themselves. */
export const fadeAway = (_view: unknown): void => undefined;

/** Only needed in browsers. On phones, the code is compiled at build time. */
export const prepareNextStart = (): void => undefined;

/** Only needed in browsers. Phones have all code from the start. */
export const loadWhileIdle = async (_loads: readonly (() => Promise<unknown>)[]): Promise<void> => undefined;

/** Only browsers can open the app in several tabs. */
export const tellTabs = (_message: unknown): void => undefined;
export const onTabMessage = (_listener: (message: unknown) => void): void => undefined;
export const inOneTab = (_name: string, run: () => Promise<void>, _patience?: number): void =>
  void Promise.resolve().then(run);

/** Only browsers can reload the app. */
export const placeBefore: string | undefined = undefined;
export const keepPlace = (_getPlace: () => string): void => undefined;
