import { useEffect } from 'react';
import { useTexts } from '@/core/i18n/texts';
import { Router, useScreenKey } from '@/core/navigation/router';
import type { Failure } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';

/** Closes the page of a formula that doesn't exist any more, which the server says by a code or an empty response. */
export function useDeletedFormula(failure: Failure | undefined): boolean {
  const t = useTexts();
  const screen = useScreenKey();
  const isGone = failure?.code === 'empty' || !!failure?.isGone;
  useEffect(() => {
    if (!isGone) return;
    ToastUtil.showText(t('trade_up_formula_gone'));
    // The list that it was opened from still shows it.
    reload();
    Router.close(screen);
  }, [isGone, screen, t]);
  return isGone;
}
