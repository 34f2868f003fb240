import { View } from 'react-native';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { frontPage } from '@/core/navigation/page';
import type { CaseListing } from '../api';
import { CaseCard, CaseCardSkeleton } from './CaseCard';

export const idOfSet = ({ GoodsNum }: CaseListing): string => GoodsNum;

const renderRow = (item: CaseListing, index: number) => (
  <CaseCard item={item} index={index} onPress={() => frontPage().push('/WeaponCaseDetail', { goodsInfo: item })} />
);

type CaseGridProps = Pick<PagedListProps<CaseListing>, 'list' | 'empty' | 'onScroll' | 'hasButton'>;

/** Sets on sale, in two columns. */
export const CaseGrid = (props: CaseGridProps) => (
  <PagedList
    {...props}
    idOf={idOfSet}
    columns={2}
    renderRow={renderRow}
    loading={<CaseCardSkeleton />}
    header={<View style={{ height: 10 }} />}
  />
);
