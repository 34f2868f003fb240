import { useState } from 'react';
import type { OwnFormula } from '@/core/api/formulas';
import { getTip } from '@/core/api/tips';
import { callApi, Failure } from '@/core/net/callApi';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { TipDialog } from '@/trade/formulas/TipDialog';
import { createFurnace } from '@/trade/furnace/createFurnace';
import { withLoading } from '@/trade/links/withLoading';

/** The number of the tip about furnaces, and the error code for a tip that doesn't exist. */
const [TIP, NO_TIP] = [18, 3002];

/** Opens a furnace from one of the user's formulas, after an explanation that can be silenced. */
export function useFurnace() {
  const page = usePage();
  const t = useTexts();
  const [tip, setTip] = useState<{ formulaID: string; html: string }>();
  const start = ({ FormulaID: formulaID, CapitalPreservationRate: rate }: OwnFormula) => {
    if (!rate || rate <= 0) return ToastUtil.showText(t('capitalPreservationRateTip'));
    return void withLoading(async () => {
      if (stored.get('CREATEFURNACETIP') === 'true') return createFurnace(page, { formulaID });
      const html = await callApi(getTip, { tipType: TIP }).then(
        (found) => found?.tipContent,
        (error: unknown) => {
          if (error instanceof Failure && error.is(NO_TIP)) return undefined;
          throw error;
        },
      );
      if (!html) return createFurnace(page, { formulaID });
      setTip({ formulaID, html });
    });
  };
  const dialog = tip && (
    <TipDialog
      htmlString={tip.html}
      onClose={() => setTip(undefined)}
      onSure={(isSilenced) => {
        setTip(undefined);
        if (isSilenced) stored.set('CREATEFURNACETIP', 'true');
        void withLoading(() => createFurnace(page, { formulaID: tip.formulaID }));
      }}
    />
  );
  return { start, dialog };
}
