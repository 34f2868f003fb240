import { useEffect, useState, type ComponentType } from 'react';
import type { ServerHtmlProps } from './ServerHtmlNative';

let renderer: ComponentType<ServerHtmlProps> | undefined;

async function loadRenderer(): Promise<void> {
  renderer ??= (await import('./ServerHtmlNative')).ServerHtmlNative;
}

/** Loads the renderer. Returns whether that has ended, also in a failure: buttons below the text would move when it comes later. */
export function useServerHtml(isNeeded: boolean): boolean {
  const [hasEnded, setEnded] = useState(() => !!renderer);
  useEffect(() => {
    const end = () => setEnded(true);
    if (isNeeded) loadRenderer().then(end, end);
  }, [isNeeded]);
  return hasEnded;
}

/** HTML of the server, rendered natively, so that no script in it runs. The renderer is loaded when it is first needed. */
export function ServerHtml(props: ServerHtmlProps) {
  const [Native, setNative] = useState(() => renderer);
  useEffect(() => {
    let isGone = false;
    void loadRenderer().then(() => {
      if (!isGone) setNative(() => renderer);
    });
    return () => void (isGone = true);
  }, []);
  return Native ? <Native {...props} /> : null;
}
