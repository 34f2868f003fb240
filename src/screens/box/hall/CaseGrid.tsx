import type { ReactNode } from 'react';
import { View, type NativeScrollEvent } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { Router } from '@/core/navigation/router';
import type { PagedResult } from '@/core/net/pagedList';
import type { CaseListing } from '../api';
import { CaseCard, CaseCardSkeleton } from './CaseCard';

export const idOfSet = ({ GoodsNum }: CaseListing): string => GoodsNum;

const renderRow = (item: CaseListing, index: number) => (
  <CaseCard item={item} index={index} onPress={() => Router.push('/WeaponCaseDetail', { goodsInfo: item })} />
);

interface CaseGridProps {
  list: PagedResult<CaseListing>;
  empty?: ReactNode;
  onScroll?: (event: NativeScrollEvent) => void;
  /** The page has a refresh button of its own. */
  hasButton?: boolean;
}

/** Sets on sale, in two columns. */
export const CaseGrid = ({ list, empty, onScroll, hasButton }: CaseGridProps) => (
  <PagedList
    list={list}
    idOf={idOfSet}
    columns={2}
    renderRow={renderRow}
    loading={<CaseCardSkeleton />}
    empty={empty ?? <CommonLoadingEmptyView />}
    header={<View style={{ height: 10 }} />}
    onScroll={onScroll}
    hasButton={hasButton}
  />
);
