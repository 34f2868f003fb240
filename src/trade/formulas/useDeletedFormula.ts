import { useEffect } from 'react';
import { useTexts } from '@/core/i18n/texts';
import type { Failure } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';

/** Closes the page of a formula that was deleted. The server says so with an error code or an empty response. */
export function useDeletedFormula(failure: Failure | undefined): boolean {
  const t = useTexts();
  const page = usePage();
  const isGone = failure?.code === 'empty' || !!failure?.isGone;
  useEffect(() => {
    if (!isGone) return;
    ToastUtil.showText(t('trade_up_formula_gone'));
    // The list below still shows the formula.
    reload();
    page.close();
  }, [isGone, page, t]);
  return isGone;
}
