import { useState } from 'react';
import type { ListName, SellTabParams } from './Sell';

/** The place of the list in front, among those of one page of the tab. Whoever opens the tab can name it. */
export function useListInFront(
  params: SellTabParams | undefined,
  page: SellTabParams['selectPos'],
  lists: readonly ListName[],
): [number, (index: number) => void] {
  const [index, setIndex] = useState(0);
  const [taken, take] = useState<SellTabParams>();
  if (taken !== params) {
    take(params);
    const named = params?.selectPos === page && params?.list ? lists.indexOf(params.list) : -1;
    if (named >= 0) setIndex(named);
  }
  return [index, setIndex];
}
