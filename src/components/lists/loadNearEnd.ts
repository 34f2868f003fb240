import type { PagedResult } from '@/core/net/pagedList';

/** The next page is requested this many screens before the end, so that it is there before the user is. */
const SCREENS_LEFT = 4;

/** A page that has failed is requested again when the end comes into view. */
const SCREENS_LEFT_AFTER_FAILURE = 0.5;

/** Scroll events that are further apart, in milliseconds, belong to two scrolls. */
const SCROLL_PAUSE = 300;

export interface Scroll {
  /** When its last event came. */
  at: number;
  hasRequested: boolean;
}

/** Requests the next page. One that has failed is requested again by the next scroll, not by the rest of the same one. */
export function loadNearEnd(
  list: Pick<PagedResult<unknown>, 'moreFailed' | 'loadMore'>,
  screensLeft: number,
  scroll: Scroll,
): void {
  const now = Date.now();
  if (now - scroll.at > SCROLL_PAUSE) scroll.hasRequested = false;
  scroll.at = now;
  if (screensLeft > (list.moreFailed ? SCREENS_LEFT_AFTER_FAILURE : SCREENS_LEFT)) return;
  if (!list.moreFailed || !scroll.hasRequested) list.loadMore();
  scroll.hasRequested = true;
}
