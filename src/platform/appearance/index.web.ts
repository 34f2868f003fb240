/** The system's setting, independent of the choice in the app. */
export const getSystemAppearance = (): 'light' | 'dark' =>
  matchMedia('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';

/**
 * Sets the appearance of the browser's scroll bars and fields, and of the area around the app in a wide window
 * (`public/index.html`).
 */
export function setAppearance(choice: 'light' | 'dark' | undefined): void {
  for (const page of [document, frameElement?.ownerDocument])
    if (page) page.documentElement.style.colorScheme = choice ?? 'light dark';
}

export const changeNavigationBarColor = (_colour: string): void => undefined;
