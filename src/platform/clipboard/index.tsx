import { ClipboardPasteButton, getStringAsync, isPasteButtonAvailable, setStringAsync } from 'expo-clipboard';
import { Platform } from 'react-native';

/**
 * Copies a text, also one that is still on its way: then call it in the tap itself. Returns false when the system or the user didn't
 * allow it, and throws why there is no text.
 */
export async function copyText(text: string | Promise<string>): Promise<boolean> {
  const ready = await text;
  // Some servers send numbers as ids, and phones take texts only.
  return setStringAsync(String(ready)).catch(() => false);
}

/** The text on the clipboard. Empty when there is none, when it can't be read, and on iOS, which would ask the user at each reading. */
export const readText = async (): Promise<string> => (Platform.OS === 'ios' ? '' : getStringAsync().catch(() => ''));

interface PasteButtonProps {
  /** iOS only trusts a button that can be seen well. */
  colour: string;
  background: string;
  onPaste: (text: string) => void;
}

/** iOS only: the system's own button, which hands the clipboard over without a question. */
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
