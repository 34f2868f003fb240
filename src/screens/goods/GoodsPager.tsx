import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Pager } from '@/components/layout/Pager';
import { Touchable } from '@/components/buttons/Touchable';
import { CommonWhite } from '@/core/theme/colours';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { hasMouse } from '@/platform/page';
import { changesOf } from '@/trade/listings/listing';
import type { GoodsPagerParams, SourcePageDataNotice } from '@/trade/listings/goodsPager';
import { GoodsBody } from './GoodsBody';
import { GoodsHeader } from './GoodsHeader';
import { withNew, withNewPrices, withoutListing, type GoodsPage } from './pages';

interface PagerProps {
  start: readonly GoodsPage[];
  startIndex?: number;
  /** The list that opened the pager, to load further rows from. */
  source?: GoodsPagerParams;
}

/** A pager of listings, or a single one. Near the last page, it loads more rows from the list that opened it. */
export function GoodsPager({ start, startIndex = 0, source }: PagerProps) {
  const t = useTexts();
  const [pages, setPages] = useState(start);
  const [index, setIndex] = useState(Math.min(Math.max(startIndex, 0), Math.max(start.length - 1, 0)));
  const [canLoad, setCanLoad] = useState(!!source?.canLoad);
  const [withArrows] = useState(hasMouse);
  // All pages show the same notice, so closing it applies to all.
  const [isNoticeClosed, setNoticeClosed] = useState(false);

  useEvent('AlterGoodsPricesNoti', (notice) => setPages((now) => withNewPrices(now, changesOf(notice))));
  useEvent('SoldOutSuccessNoti', (num) => void (num && setPages((now) => withoutListing(now, num))));

  const askForMore = useEffectEvent(() => (canLoad ? source?.loadMore?.() : undefined));
  const take = useEffectEvent(({ datas, canLoadMore }: SourcePageDataNotice) => {
    setPages((now) => withNew(now, { ...source!, datas }));
    setCanLoad(canLoadMore);
  });
  // Runs after each page change and each added page. After a failure, swiping past the last page tries again.
  const [swipesPastEnd, setSwipesPastEnd] = useState(0);
  useEffect(() => {
    if (index >= pages.length - 2) askForMore()?.then((found) => take(found));
  }, [index, pages.length, swipesPastEnd]);

  // Keeps the current page when the browser reloads.
  const navigation = useNavigation();
  const keepPlace = useEffectEvent(() => {
    if (!source || index === source.startPageIndex) return;
    navigation.setParams({ datas: pages.map(({ params }) => params.goodsInfo), startPageIndex: index } as never);
  });
  useEffect(() => keepPlace(), [index]);

  const front = pages[index];
  if (!front) return null;
  /** Buttons over the picture that turn the page, for users with a mouse. */
  const arrow = (from: number, by: -1 | 1) =>
    withArrows &&
    !!pages[from + by] && (
      <Touchable
        label={t(by < 0 ? 'page_before' : 'page_after')}
        onPress={() => setIndex(from + by)}
        style={{
          position: 'absolute',
          top: 108,
          ...(by < 0 ? { left: 6 } : { right: 6 }),
          width: 36,
          height: 36,
          borderRadius: 18,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: 'rgba(0, 0, 0, 0.32)',
        }}
      >
        {by < 0 ? <ChevronLeft size={20} color={CommonWhite} /> : <ChevronRight size={20} color={CommonWhite} />}
      </Touchable>
    );
  const draw = ({ params }: GoodsPage, at: number) => (
    <GoodsBody params={params} onCloseNotice={isNoticeClosed ? undefined : () => setNoticeClosed(true)}>
      {arrow(at, -1)}
      {arrow(at, 1)}
    </GoodsBody>
  );
  return (
    <View style={{ flex: 1 }}>
      <GoodsHeader key={front.key} params={front.params} />
      <Pager
        index={index}
        onChange={setIndex}
        onSwipePastEnd={() => setSwipesPastEnd((count) => count + 1)}
        keeps={1}
        pages={pages.map((page, at) => () => draw(page, at))}
      />
    </View>
  );
}
