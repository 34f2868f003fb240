import { useEffect, useState, type ComponentType } from 'react';
import type { ServerHtmlProps } from './ServerHtmlNative';

const loadRenderer = () => import('./ServerHtmlNative');

/** HTML of the server, rendered natively, so that no script in it runs. The renderer is loaded when it is first needed. */
export function ServerHtml(props: ServerHtmlProps) {
  const [Native, setNative] = useState<ComponentType<ServerHtmlProps>>();
  useEffect(() => {
    let isGone = false;
    void loadRenderer().then((loaded) => {
      if (!isGone) setNative(() => loaded.ServerHtmlNative);
    });
    return () => void (isGone = true);
  }, []);
  return Native ? <Native {...props} /> : null;
}
