import { useRef, useState } from 'react';
import type { AssetPreview } from '@/core/api/market';
import { useAction } from '@/core/net/actions';
import { usePoll } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getInspected, inspect, type Inspected } from './api';
import type { Goods } from './useGoods';

/** The kinds of pictures that can be requested: both sides, both sides again, and the item in hand. */
type Shot = 'sides' | 'again' | 'hand';

const typesOf: Record<Shot, readonly number[]> = { sides: [1, 2], again: [1, 2, 3], hand: [1, 5] };
const STICKERS = [1, 4];

const EVERY = 2000;
const LONGEST = 120_000;

type Pictures = Partial<Pick<AssetPreview, 'View' | 'AnimationView'>>;

function picturesIn(found: Inspected | undefined, shot: Shot): Pictures | undefined {
  const View = found?.['2D']?.View;
  const AnimationView = found?.Animation?.View;
  if (shot === 'hand') return AnimationView?.Animation ? { AnimationView } : undefined;
  return View?.Front ? { View } : undefined;
}

/** The inspection pictures of an item. Requests new ones and polls for them, with at most one request of each kind at a time. */
export function useInspection({ asset, facts, steam }: Goods) {
  const [taken, setTaken] = useState<Pictures>({});
  const [chosen, setView] = useState<'sides' | 'hand'>('sides');
  const [waiting, setWaiting] = useState<readonly Shot[]>([]);
  // A ref, since polling goes on while another screen covers this one and it doesn't render. `since`: when the server accepted the request.
  const asked = useRef(new Map<Shot, { since?: number; retry: boolean }>());

  const end = (shot: Shot) => {
    asked.current.delete(shot);
    setWaiting([...asked.current.keys()]);
  };

  const take = useAction(async (shot: Shot, isRetry?: boolean) => {
    const retry = isRetry ?? shot === 'again';
    if (asked.current.has(shot)) return;
    asked.current.set(shot, { retry });
    setWaiting([...asked.current.keys()]);
    try {
      await callApi(inspect, { AssetId: asset, InspectTypes: typesOf[shot], Retry: retry });
      asked.current.set(shot, { since: Date.now(), retry });
      ToastUtil.showText(t('sy_inspectingpleasewait'));
    } catch (error) {
      end(shot);
      throw error;
    }
  });

  usePoll(
    () =>
      Promise.all(
        [...asked.current].map(async ([shot, { since, retry }]) => {
          // Until the server has accepted the request, it still returns the old pictures.
          if (since === undefined) return;
          const answer = await callApi(getInspected, [{ AssetId: asset, InspectTypes: typesOf[shot], Retry: retry }], {
            quiet: true,
          }).catch(() => null);
          const pictures = picturesIn(answer?.[0], shot);
          if (!pictures && Date.now() - since < LONGEST) return;
          end(shot);
          if (!pictures) return ToastUtil.showText(t('inspection_late'));
          setTaken((before) => ({ ...before, ...pictures }));
          setView(shot === 'hand' ? 'hand' : 'sides');
        }),
      ),
    EVERY,
    waiting.length > 0,
  );

  const refreshStickers = useAction(async () => {
    await callApi(inspect, { AssetId: asset, InspectTypes: STICKERS, Retry: true });
    await steam.refresh();
  });

  const sides = taken.View ?? facts.View;
  const hand = (taken.AnimationView ?? facts.AnimationView)?.Animation;
  const view = hand && !sides?.Front ? 'hand' : chosen;
  return {
    sides,
    hand,
    view,
    isWaiting: (shot: Shot) => waiting.includes(shot),
    take: (shot: Shot, retry?: boolean) => void take.run(shot, retry),
    /** Switches between both sides and the item in hand, and requests missing pictures. */
    turn: () => {
      if (view === 'sides') return hand ? setView('hand') : void take.run('hand');
      return sides?.Front ? setView('sides') : void take.run('sides');
    },
    refreshStickers,
  };
}

export type InspectionView = ReturnType<typeof useInspection>;
