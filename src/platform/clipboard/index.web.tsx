import { getStringAsync, setStringAsync } from 'expo-clipboard';

/** Safari lets a page copy only within a tap, but takes a text that is on its way. Pages without https have no `navigator.clipboard`. */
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

/** Only where the user has allowed it before: otherwise the browser would ask an unsuspecting visitor. */
export async function readText(): Promise<string> {
  try {
    const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
    return state === 'granted' ? await getStringAsync() : '';
  } catch {
    return '';
  }
}

/** The browser asks by itself before a page may read the clipboard. */
export const PasteButton = (_props: { colour: string; background: string; onPaste: (text: string) => void }) => null;
