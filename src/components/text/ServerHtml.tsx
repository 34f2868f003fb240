import { useEffect, useState, type ComponentType } from 'react';
import { removeHtmlTags } from '@/core/helpers/html';
import { AppText } from './AppText';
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

/** The text without markup, for when the renderer couldn't be loaded. */
const PlainText = ({ html, fontSize = 14, colour }: ServerHtmlProps) => (
  <AppText tone="sub" size={fontSize} colour={colour}>
    {removeHtmlTags(html, { preserveNewlines: true })}
  </AppText>
);

/** HTML of the server, rendered natively, so that no script in it runs. The renderer is loaded when it is first needed. */
export function ServerHtml(props: ServerHtmlProps) {
  const [Rendered, setRendered] = useState(() => renderer);
  useEffect(() => {
    let isGone = false;
    const end = () => void (isGone || setRendered(() => renderer ?? PlainText));
    loadRenderer().then(end, end);
    return () => void (isGone = true);
  }, []);
  return Rendered ? <Rendered {...props} /> : null;
}
