import { View } from 'react-native';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { GoodsGridSkeleton, gridGap } from './GoodsCard';

type GoodsGridProps<Row> = Pick<PagedListProps<Row>, 'list' | 'idOf' | 'renderRow' | 'header'> & {
  /** What it says while there is nothing. */
  empty?: string;
  /** Takes the list's filter back, if there is one. */
  onClear?: () => void;
};

const margins = { paddingHorizontal: gridGap / 2 };

/** Item cards, two in a row. */
export const GoodsGrid = <Row,>({ empty, onClear, ...list }: GoodsGridProps<Row>) => (
  <PagedList
    {...list}
    columns={2}
    loading={
      <View style={margins}>
        <GoodsGridSkeleton />
      </View>
    }
    empty={<CommonLoadingEmptyView title={empty} onClear={onClear} />}
    contentStyle={margins}
  />
);
