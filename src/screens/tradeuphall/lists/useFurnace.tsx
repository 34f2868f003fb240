import type { OwnFormula } from '@/core/api/formulas';
import { getTip } from '@/core/api/tips';
import { callApi, Failure } from '@/core/net/callApi';
import { useQuickAction } from '@/core/net/actions';
import { stored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { TipDialog } from '@/trade/formulas/TipDialog';
import { createFurnace } from '@/trade/furnace/createFurnace';

/** The number of the tip about furnaces, and the error code for a tip that doesn't exist. */
const [TIP, NO_TIP] = [18, 3002];

async function findTip(): Promise<string | undefined> {
  try {
    return (await callApi(getTip, { tipType: TIP }))?.tipContent;
  } catch (error) {
    if (error instanceof Failure && error.is(NO_TIP)) return undefined;
    throw error;
  }
}

/** Opens a furnace from one of the user's formulas. First it shows an explanation, which users can turn off. */
export function useFurnace() {
  const page = usePage();
  const t = useTexts();
  return useQuickAction(async ({ FormulaID: formulaID, CapitalPreservationRate: rate }: OwnFormula) => {
    if (!rate || rate <= 0) return ToastUtil.showText(t('capitalPreservationRateTip'));
    const tip = stored.get('CREATEFURNACETIP') === 'true' ? undefined : await ToastUtil.showLoading(findTip());
    const explain = (answer: (isYes: boolean) => void) => (
      <TipDialog
        htmlString={tip}
        onClose={() => answer(false)}
        onSure={(isSilenced) => {
          if (isSilenced) stored.set('CREATEFURNACETIP', 'true');
          answer(true);
        }}
      />
    );
    if (!tip || (await page.ask(explain))) await ToastUtil.showLoading(createFurnace(page, { formulaID }));
  });
}
