/** The system's setting. */
export const getSystemAppearance = (): 'light' | 'dark' =>
  matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';

/** Sets the appearance of the browser's scroll bars and fields. */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  document.documentElement.style.colorScheme = choice ?? 'light dark';
}

export const changeNavigationBarColor = (_colour: string): void => undefined;
