import { PageDialog } from '@/components/overlays/PageDialog';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';

/** A page in which an outside company asks the user something. Its first record is the answer. */
export default function OutsidePage() {
  const { address, title, onEnd } = useParams('/OutsidePage');
  const key = useScreenKey();
  const answer = (record: Record<string, unknown> | undefined) => {
    onEnd(record);
    Router.close(key);
  };
  return <PageDialog address={address} title={title} onMessage={answer} onClose={() => Router.close(key)} />;
}
