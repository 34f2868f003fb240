import { useState } from 'react';
import type { ListName, SellTabParams } from './Sell';

/** The index of the list in front on a page of the Sell tab. The tab's parameters can set it. */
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
