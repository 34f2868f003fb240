import { useEffect, useState } from 'react';
import { t } from '@/core/i18n/texts';
import { useIsEntered } from '@/core/navigation/leaving';
import { ToastUtil } from '@/core/ToastUtil';
import type { Failure } from './callApi';

/**
 * Whether a screen drops what the server no longer has. A form that the user had begun to fill in keeps it, and a toast says what the server
 * has said.
 */
export function useIsDropped(failure: Failure | undefined, isQuiet = false): boolean {
  const isGone = !!failure?.isGone;
  const isEntered = useIsEntered(isGone);
  const [last, setLast] = useState({ isGone, isHeld: false });
  // What is entered beside it later doesn't bring it back.
  if (isGone !== last.isGone) setLast({ isGone, isHeld: isGone && isEntered });
  const isTold = last.isHeld && !isQuiet;
  const message = failure?.message;
  useEffect(() => {
    if (isTold) ToastUtil.showText(message || t('load_failed'));
  }, [isTold, message]);
  return isGone && !last.isHeld;
}
