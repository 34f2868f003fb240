import { useEffect, useState, type RefObject } from 'react';
import type { TextInput } from 'react-native';

/**
 * The text of a field while an input method is composing, for example in Chinese. It must not change until that has
 * ended: if "12。" became "12.", the browser would insert the composed text a second time.
 */
export function useComposed(field: RefObject<TextInput | null>): string | undefined {
  const [composed, setComposed] = useState<string>();
  useEffect(() => {
    const input = field.current as unknown as HTMLInputElement;
    const read = (event: Event) => setComposed((event as InputEvent).isComposing ? input.value : undefined);
    input.addEventListener('input', read);
    input.addEventListener('compositionend', read);
    return () => {
      input.removeEventListener('input', read);
      input.removeEventListener('compositionend', read);
    };
  }, [field]);
  return composed;
}
