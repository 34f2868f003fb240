import { useEffect, useRef } from 'react';
import { PageDialog } from '@/components/PageDialog';
import { Router, useParams, useScreenKey } from '@/shell/router';

/** A page in which an outside company asks the user something. Its first record is the answer. */
export default function OutsidePage() {
  const { address, title, onEnd } = useParams('/OutsidePage');
  const key = useScreenKey();
  const said = useRef<Record<string, unknown>>(undefined);
  useEffect(() => () => onEnd(said.current), [onEnd]);
  const close = (record?: Record<string, unknown>) => {
    said.current = record;
    Router.close(key);
  };
  return <PageDialog address={address} title={title} onMessage={close} onClose={() => close()} />;
}
