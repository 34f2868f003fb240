import { useEffect } from 'react';
import { onLink, startLink } from '@/platform/links';
import { listen } from '@/core/events';
import { connection } from '@/core/net/connection';
import { hasConsent } from '@/core/login/session';
import { stored } from '@/core/store';
import { onAppReturn } from '@/core/navigation/appReturn';
import { navigationRef, Router } from '@/core/navigation/router';
import { openOutsideURL } from '@/trade/links/links';

/**
 * The delays before a failed link is tried again, in milliseconds. Afterwards, it is retried when the network or the
 * user is back.
 */
const RETRY_AFTER = [3000, 10_000];

/**
 * Opens the links that the system passes on, including the one that has started the app. A link is stored until it has
 * opened or was refused, so that it survives failures and a reload before the user has agreed to the terms.
 */
function handleLinks(): () => void {
  let isOpening = false;
  let failures = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const open = async () => {
    const link = stored.get('WaitingLinkKey');
    const isReady = navigationRef.isReady() && hasConsent();
    if (!link || isOpening || !isReady) return;
    clearTimeout(timer);
    isOpening = true;
    const isDone = await openOutsideURL(link);
    isOpening = false;
    if (link !== stored.get('WaitingLinkKey')) return open();
    if (isDone) return stored.remove('WaitingLinkKey');
    const delay = RETRY_AFTER[failures++];
    if (delay) timer = setTimeout(retry, delay);
  };
  /** Doesn't open a link above a payment or a dialog. */
  const retry = () => void (Router.isOverlay(Router.getCurrentRouteName() ?? '') || open());

  const receive = (link: string | null) => {
    failures = 0;
    if (link) stored.set('WaitingLinkKey', link);
    void open();
  };
  void startLink().then(receive);
  const ends = [
    onLink(receive),
    listen('UserFirstAgreeNoti', () => void open()),
    navigationRef.addListener('ready', () => void open()),
    connection.onReturn(retry),
    onAppReturn(retry),
    () => clearTimeout(timer),
  ];
  return () => ends.forEach((end) => end());
}

export const useLinks = (): void => useEffect(handleLinks, []);
