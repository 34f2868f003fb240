/** What the system is set to. */
export const getSystemAppearance = (): 'light' | 'dark' =>
  matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';

/** Browsers draw scroll bars and fields by this. */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  document.documentElement.style.colorScheme = choice ?? 'light dark';
}

export const changeNavigationBarColor = (_colour: string): void => undefined;
