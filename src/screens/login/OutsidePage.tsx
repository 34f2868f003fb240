import { useEffect } from 'react';
import { PageDialog } from '@/components/overlays/PageDialog';
import { canReachServers } from '@/core/net/callApi';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

/** A page of an outside company. It closes with the first record that the page sends. */
export default function OutsidePage() {
  const { address, title, onEnd } = useParams('/OutsidePage');
  const page = usePage();
  // A browser doesn't tell when a frame fails to load, and leaves its own error page there.
  useEffect(() => {
    void canReachServers().then((isReached) => isReached || page.close());
  }, [page]);
  const finish = (record: Record<string, unknown>) => {
    onEnd(record);
    page.close();
  };
  return <PageDialog address={address} title={title} onMessage={finish} onClose={page.close} />;
}
