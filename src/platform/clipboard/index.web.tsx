import { getStringAsync, setStringAsync } from 'expo-clipboard';

/**
 * Copies a text in Safari, which only allows it within a tap, but accepts a promise. Pages without https have no
 * `navigator.clipboard`.
 */
async function copyWithinTap(text: Promise<string>): Promise<boolean> {
  try {
    const blob = text.then((ready) => new Blob([ready], { type: 'text/plain' }));
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': blob })]);
    return true;
  } catch {
    return false;
  }
}

export async function copyText(text: string | Promise<string>): Promise<boolean> {
  if (typeof text !== 'string' && (await copyWithinTap(text))) return true;
  const ready = await text;
  return setStringAsync(ready).catch(() => false);
}

/**
 * Only reads the clipboard if the user has already allowed it. Otherwise, the browser would ask them without a reason
 * that they can see.
 */
export async function readText(): Promise<string> {
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
    return state === 'granted' ? await getStringAsync() : '';
  } catch {
    return '';
  }
}

/** Browsers ask the user themselves before a page can read the clipboard. */
export const PasteButton = (_props: { colour: string; background: string; onPaste: (text: string) => void }) => null;
