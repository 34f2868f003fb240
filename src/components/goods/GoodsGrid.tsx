import { View } from 'react-native';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { GoodsGridSkeleton, gridGap } from './GoodsCard';

type GoodsGridProps<Row> = Pick<PagedListProps<Row>, 'list' | 'idOf' | 'renderRow' | 'header' | 'empty' | 'onClear'>;

const margins = { paddingHorizontal: gridGap / 2 };

/** Item cards, two in a row. */
export const GoodsGrid = <Row,>(list: GoodsGridProps<Row>) => (
  <PagedList
    {...list}
    columns={2}
    loading={
      <View style={margins}>
        <GoodsGridSkeleton />
      </View>
    }
    contentStyle={margins}
  />
);
