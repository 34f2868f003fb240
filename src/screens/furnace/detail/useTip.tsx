import { useState } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { getTip } from '@/core/api/tips';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { withLoading } from '@/trade/links/withLoading';

/** The explanations of a furnace's page, by number. */
export const Tip = { openFee: 21, realIncome: 22, newUsers: 36 } as const;

/** Opens an explanation by the server. */
export function useTip() {
  const t = useTexts();
  const [tip, setTip] = useState<{ title: string; html: string }>();
  const close = () => setTip(undefined);
  return {
    explain: (tipType: number, title: string) =>
      void withLoading(async () => {
        const found = await callApi(getTip, { tipType });
        if (found?.tipContent) setTip({ title, html: found.tipContent });
      }),
    tip: (
      <CommonAlert
        visible={!!tip}
        title={tip?.title}
        htmlString={tip?.html}
        sure={t('trade_up_got_it')}
        closeClick={close}
      />
    ),
  };
}
