import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Puts a text on the clipboard. False: the system, or the browser's user, didn't allow it. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

/** The text on the clipboard; empty when there is none, or when it may not be read. */
export const readText = (): Promise<string> => getStringAsync().catch(() => '');
