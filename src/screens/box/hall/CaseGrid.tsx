import { View } from 'react-native';
import { PagedList, type PagedListProps } from '@/components/lists/PagedList';
import { Router } from '@/core/navigation/router';
import type { CaseListing } from '../api';
import { CaseCard, CaseCardSkeleton } from './CaseCard';

export const idOfSet = ({ GoodsNum }: CaseListing): string => GoodsNum;

const renderRow = (item: CaseListing, index: number) => (
  <CaseCard item={item} index={index} onPress={() => Router.push('/WeaponCaseDetail', { goodsInfo: item })} />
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
