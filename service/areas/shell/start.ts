import { getDomains, getServerTime, isOnline } from '@/core/api/start';
import { saveAndroidDevice, saveIosDevice, saveVisit } from '@/core/api/push';
import { serve } from '@service/core/dispatch';

/** What is shared has an address of its own: the cloud game is its first page, where the app would load otherwise. */
serve(getDomains, (_sent, { origin }) => [{ DomainType: '分享域名', Domain: `${origin}/site/` }]);

/** How far this clock is ahead of the client's, in seconds. Both are in Shanghai time. */
serve(getServerTime, ({ RequestTime }) => {
  const asked = Date.parse(`${RequestTime.replace(' ', 'T')}+08:00`);
  return { Diff: Number.isNaN(asked) ? 0 : Math.round((Date.now() - asked) / 1000) };
});

// The service plays the payment app: no money is real.
serve(isOnline, () => false);

serve(saveVisit, () => true);
serve(saveIosDevice, () => null);
serve(saveAndroidDevice, () => null);
