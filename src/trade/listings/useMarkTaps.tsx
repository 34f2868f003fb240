import type { Id } from '@/core/helpers/sameId';
import { useRef, type ReactNode } from 'react';
import type { MarkKind } from '@/components/goods/Mark';
import { getTip } from '@/core/api/tips';
import { useQuickAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { needRealName } from '@/trade/actions/checks';
import { numberOf, type ListingRecord } from './listing';
import { UserDealInfoCard, type DealInfoHandle } from './UserDealInfoCard';

/** The explanations: one for each mark, and one for items that are still rented out. */
type Explained = MarkKind | 'preRent';

const explanations: Partial<Record<Explained, { title?: TextKey; text?: TextKey; align?: 'center' }>> = {
  fast: { title: 'mark_fast', text: 'sy_jisufahuo', align: 'center' },
  automatic: { title: 'mark_automatic', text: 'sy_zidongfahuo' },
  compensation: { title: 'mark_compensation', text: 'sy_peifu2' },
  bond: { text: 'sy_baozhengjin_peifu' },
  safeBuy: { title: 'safe_buy_title', text: 'anxinbuyTip' },
  pendingFunds: { title: 'kind_reminder', text: 'pending_funds_tip' },
  sublet: { title: 'sublet_title' },
  preRent: { title: 'pre_rent_title', text: 'pre_rent_tip' },
};

/** The number of the server's tip about subletting. */
const SUBLET_TIP = 24;

/** Handles a tap on a listing's mark, at a position in the window. */
export type MarkTap = (kind: Explained, listing: ListingRecord, at?: { x: number; y: number }) => void;

/** Explains the marks of listings. Pass `tap` to the rows, and render `told` next to the list. */
export function useMarkTaps(): { tap: MarkTap; told: ReactNode } {
  const page = usePage();
  const t = useTexts();
  const card = useRef<DealInfoHandle>(null);
  // Only verified users can see the trade records of others.
  const look = useQuickAction(async (num: Id, { x, y }: { x: number; y: number }) => {
    await needRealName();
    card.current?.showModal(num, y + 10, x);
  });
  const explain = useQuickAction(async (kind: Explained, { SubletSellerFreeRentDay = 0 }: ListingRecord) => {
    const explained = explanations[kind];
    if (!explained) return;
    let message = explained.text && t(explained.text);
    if (kind === 'sublet') {
      const freeDay = Number(SubletSellerFreeRentDay) > 0 && t('sublet_free_day');
      // Without the server's text, the free day is still good to know.
      const asked = callApi(getTip, { tipType: SUBLET_TIP }, { quiet: !!freeDay }).catch((error: unknown) => {
        if (!freeDay) throw error;
      });
      const tip = await ToastUtil.showLoading(asked);
      message = [tip?.tipContent, freeDay].filter(Boolean).join('\n\n');
    }
    await page.tell({
      title: explained.title && t(explained.title),
      message,
      textAlign: explained.align ?? 'left',
      sure: t(kind === 'sublet' || kind === 'preRent' ? 'i_know' : 'got_it'),
    });
  });
  return {
    tap: (kind, listing, at) =>
      kind === 'record' ? void (at && look.run(numberOf(listing), at)) : void explain.run(kind, listing),
    told: <UserDealInfoCard ref={card} />,
  };
}
