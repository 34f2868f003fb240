import { useEffect, useState, type ComponentType } from 'react';
import type { ServerHtmlProps } from './ServerHtmlNative';

let renderer: ComponentType<ServerHtmlProps> | undefined;

/** Loads the renderer ahead of its first use, so that a dialog opens with its text. */
export async function loadServerHtml(): Promise<void> {
  renderer ??= (await import('./ServerHtmlNative')).ServerHtmlNative;
}

/** HTML of the server, rendered natively, so that no script in it runs. The renderer is loaded when it is first needed. */
export function ServerHtml(props: ServerHtmlProps) {
  const [Native, setNative] = useState(() => renderer);
  useEffect(() => {
    let isGone = false;
    void loadServerHtml().then(() => {
      if (!isGone) setNative(() => renderer);
    });
    return () => void (isGone = true);
  }, []);
  return Native ? <Native {...props} /> : null;
}
