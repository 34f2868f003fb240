import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Copies a text. Returns false when the system or the user didn't allow it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

/** The text on the clipboard. Empty when there is none, or when it can't be read. */
export const readText = (): Promise<string> => getStringAsync().catch(() => '');
