import { ClipboardPasteButton, getStringAsync, isPasteButtonAvailable, setStringAsync } from 'expo-clipboard';
import { Platform } from 'react-native';

/**
 * Copies a text. It can be a promise; call the function directly in the tap handler then. Returns false if the system
 * or the user didn't allow it, and throws if the promise fails.
 */
export async function copyText(text: string | Promise<string>): Promise<boolean> {
  const ready = await text;
  // Some servers send ids as numbers, but phones only accept texts.
  return setStringAsync(String(ready)).catch(() => false);
}

/**
 * The text on the clipboard. Empty if there is none or it can't be read, and always on iOS, which would ask the user
 * each time.
 */
export const readText = async (): Promise<string> => (Platform.OS === 'ios' ? '' : getStringAsync().catch(() => ''));

interface PasteButtonProps {
  /** The text colour. iOS only accepts a button with enough contrast. */
  colour: string;
  background: string;
  onPaste: (text: string) => void;
}

/** Only on iOS: the system's paste button, which reads the clipboard without asking the user. */
export const PasteButton = ({ colour, background, onPaste }: PasteButtonProps) =>
  isPasteButtonAvailable ? (
    <ClipboardPasteButton
      displayMode="iconOnly"
      acceptedContentTypes={['plain-text']}
      backgroundColor={background}
      foregroundColor={colour}
      onPress={(pasted) => pasted.type === 'text' && onPaste(pasted.text)}
      style={{ width: 44, height: 36, marginLeft: 8 }}
    />
  ) : null;
