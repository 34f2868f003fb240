import { useLayoutEffect, useRef, useState, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { Bone, Skeleton } from '@/components/states/Skeleton';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useOrderList, type OrderListOptions, type OrderRow, type OrderSource } from './useOrderList';

interface OrderListProps<Sent, Row extends object>
  extends OrderListOptions<Sent, Row>, Pick<PagedListProps<Row>, 'empty' | 'onClear'> {
  source: OrderSource<Sent, Row>;
  /** Renders a row. Call `follow` when its countdown has ended. */
  renderRow: (row: OrderRow<Row>, follow: (row: Row) => void) => ReactElement;
  /** Most of the orders are of items with wear, so the skeletons have a wear bar. */
  hasWear?: boolean;
}

/** A list of orders of one kind, in one tab or search. */
export function OrderList<Sent, Row extends object>({
  source,
  renderRow,
  empty,
  onClear,
  hasWear,
  ...options
}: OrderListProps<Sent, Row>) {
  const list = useOrderList(source, options);
  // Rows get a constant function, so that a new page doesn't re-render them.
  const latest = useRef(list.follow);
  useLayoutEffect(() => void (latest.current = list.follow));
  const follow = (row: Row) => latest.current(row);
  return (
    <PagedList
      list={list}
      idOf={source.idOf}
      renderRow={(row) => renderRow(row, follow)}
      loading={<OrderSkeletons hasWear={hasWear} />}
      empty={empty}
      onClear={onClear}
    />
  );
}

/** Placeholders for order cards while they load, with or without a wear bar and a state line. */
export function OrderSkeletons({ hasWear = true, hasState = true }: { hasWear?: boolean; hasState?: boolean }) {
  const colours = useColours();
  return (
    <Skeleton style={{ paddingVertical: space.s, paddingHorizontal: space.l, gap: space.s }}>
      {[0, 1, 2, 3].map((at) => (
        <View
          key={at}
          style={{
            padding: space.m,
            gap: space.m,
            borderRadius: corner.l,
            backgroundColor: colours.ItemBackGroundColor,
          }}
        >
          <View style={{ height: 17, flexDirection: 'row', justifyContent: 'space-between' }}>
            <Bone width={120} />
            <Bone width={56} />
          </View>
          <View style={{ flexDirection: 'row', gap: space.m }}>
            <Bone width={88} height={66} />
            <Bone width={130} height={14} />
          </View>
          {hasWear && <Bone width={155} height={4} style={{ marginTop: 14, marginBottom: 18 }} />}
          {hasState && <Bone width={140} height={14} style={{ marginTop: 14 }} />}
        </View>
      ))}
    </Skeleton>
  );
}

interface OrderTabsProps {
  tabs: readonly { name: string; title: string; news?: string }[];
  /** The key of the initial tab; by default the first. */
  start?: string;
  draw: (name: string) => ReactNode;
}

/** A tab for each state, with a list of orders. */
export function OrderTabs({ tabs, start, draw }: OrderTabsProps) {
  const [front, setFront] = useState(start ?? tabs[0]!.name);
  return (
    <TabbedPage
      header={null}
      front={front}
      onChange={setFront}
      tabs={tabs.map(({ name, ...tab }) => ({ name, ...tab, draw: () => draw(name) }))}
    />
  );
}
