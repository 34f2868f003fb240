import { useOwner } from '@/core/login/session';
import { Router } from '@/core/navigation/router';
import { PackageBar } from '@/trade/packages/PackageBar';
import { PackageList } from '@/trade/packages/PackageList';
import { usePackages } from '@/trade/packages/usePackages';
import { pageList } from './list/useItemList';
import type { Item } from './useItem';

const GUEST_ROWS = 20;

/** The packages on sale that contain the item. */
export function SKUPackingList({ item }: { item: Item }) {
  const user = useOwner();
  const HashName = item.item.HashName ?? '';
  const isKnown = !!item.id && !!HashName;
  const { list, ...choices } = usePackages({
    where: { GameId: item.game, HashName },
    entry: 3,
    scope: item.id,
    forGuests: GUEST_ROWS,
    // Guests can choose a sort and filter, but see the result only after a login.
    when: (isAsBegun) => isKnown && (!!user || isAsBegun),
  });
  const mayAsk = !!user || choices.isAsBegun;
  return (
    <PackageList
      list={pageList(list, item, mayAsk, isKnown && mayAsk)}
      header={<PackageBar {...choices} />}
      isFiltered={!choices.isAsBegun}
      onClear={choices.filter.clear}
      onLogin={() => Router.login()}
    />
  );
}
