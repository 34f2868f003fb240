import { useRef, useState, type ReactNode } from 'react';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import type { MarkKind } from '@/components/goods/Mark';
import { useAction } from '@/core/net/queries';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { needRealName } from '@/trade/actions/checks';
import { numberOf, type ListingRecord } from './listing';
import { UserDealInfoCard, type DealInfoHandle } from './UserDealInfoCard';

const explanations: Partial<Record<MarkKind, { title?: TextKey; text: TextKey; align?: 'center' }>> = {
  fast: { title: 'mark_fast', text: 'sy_jisufahuo', align: 'center' },
  automatic: { title: 'mark_automatic', text: 'sy_zidongfahuo' },
  compensation: { title: 'mark_compensation', text: 'sy_peifu2' },
  bond: { text: 'sy_baozhengjin_peifu' },
  safeBuy: { title: 'safe_buy_title', text: 'anxinbuyTip' },
  pendingFunds: { title: 'kind_reminder', text: 'pending_funds_tip' },
};

/** A tap on a listing's sign, at a place of the window. */
export type MarkTap = (kind: MarkKind, listing: ListingRecord, at: { x: number; y: number }) => void;

/** What the signs of a list's rows tell when they are tapped: `tap` goes to the rows, `shownFailure` is drawn beside the list. */
export function useMarkTaps(): { tap: MarkTap; told: ReactNode } {
  const t = useTexts();
  const [kind, setKind] = useState<MarkKind>();
  const card = useRef<DealInfoHandle>(null);
  // Only who has proved who he is may look at others' trades.
  const look = useAction(async (num: string, { x, y }: { x: number; y: number }) => {
    await needRealName();
    card.current?.showModal(num, y + 10, x);
  });
  const explained = kind && explanations[kind];
  const close = () => setKind(undefined);
  return {
    tap: (tapped, listing, at) => (tapped === 'record' ? void look.run(numberOf(listing), at) : setKind(tapped)),
    told: (
      <>
        <CommonAlert
          visible={!!explained}
          title={explained?.title && t(explained.title)}
          message={explained && t(explained.text)}
          textAlign={explained?.align ?? 'left'}
          sure={t('got_it')}
          sureClick={close}
          closeClick={close}
          showClose={kind === 'bond'}
          closable
        />
        <UserDealInfoCard ref={card} />
      </>
    ),
  };
}
