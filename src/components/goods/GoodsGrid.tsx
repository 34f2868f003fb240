import { View } from 'react-native';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { GoodsGridSkeleton, gridGap } from './GoodsCard';

type GoodsGridProps<Row> = Pick<PagedListProps<Row>, 'list' | 'idOf' | 'renderRow' | 'header'> & {
  /** What it says while there is nothing. */
  empty?: string;
};

const margins = { paddingHorizontal: gridGap / 2 };

/** Item cards, two in a row. */
export const GoodsGrid = <Row,>({ empty, ...list }: GoodsGridProps<Row>) => (
  <PagedList
    {...list}
    columns={2}
    loading={
      <View style={margins}>
        <GoodsGridSkeleton />
      </View>
    }
    empty={<CommonLoadingEmptyView title={empty} />}
    contentStyle={margins}
  />
);
