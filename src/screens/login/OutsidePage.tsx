import { useEffect } from 'react';
import { PageDialog } from '@/components/overlays/PageDialog';
import { canReachServers } from '@/core/net/callApi';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

/** Shows a page of another company, and closes with the first message from it. */
export default function OutsidePage() {
  const { address, title, onEnd } = useParams('/OutsidePage');
  const page = usePage();
  // Browsers don't report when a frame fails to load, and would show their own error page in it.
  useEffect(() => {
    void canReachServers().then((isReached) => isReached || page.close());
  }, [page]);
  const finish = (record: Record<string, unknown>) => {
    onEnd(record);
    page.close();
  };
  return <PageDialog address={address} title={title} onMessage={finish} onClose={page.close} />;
}
