import { useEffect } from 'react';
import { onLink, startLink } from '@/platform/links';
import { listen } from '@/core/events';
import { stored } from '@/core/store';
import { navigationRef } from '@/core/navigation/router';
import { openOutsideURL } from '@/trade/links/links';

/** Opens the links that the system hands over: the one that started the app, too. They wait for the consent and for the navigation. */
export function useLinks(): void {
  useEffect(() => {
    let waiting: string | null = null;
    const go = () => {
      if (!waiting || !navigationRef.isReady() || stored.get('AGREEMENTPOLICYEDITINGTIME') !== 'true') return;
      const link = waiting;
      waiting = null;
      void openOutsideURL(link);
    };
    const open = (link: string | null) => {
      if (link) waiting = link;
      go();
    };
    void startLink().then(open);
    const ends = [onLink(open), listen('UserFirstAgreeNoti', go), navigationRef.addListener('ready', go)];
    return () => ends.forEach((end) => end());
  }, []);
}
