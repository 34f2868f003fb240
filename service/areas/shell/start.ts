import { getDomains, getServerTime, isOnline } from '@/core/api/start';
import { saveVisit } from '@/core/api/push';
import { serve } from '@service/core/dispatch';

serve(getDomains, (_sent, { origin }) => [{ DomainType: '分享域名', Domain: `${origin}/` }]);

/** How far this clock is ahead of the one that asks, in seconds. Both tell the time of Shanghai. */
serve(getServerTime, ({ RequestTime }) => {
  const asked = Date.parse(`${RequestTime.replace(' ', 'T')}+08:00`);
  return { Diff: Number.isNaN(asked) ? 0 : Math.round((Date.now() - asked) / 1000) };
});

// The payment app is played here: no money is real.
serve(isOnline, () => false);

serve(saveVisit, () => true);
