import type { ReactElement } from 'react';
import { View } from 'react-native';
import { PagedList } from '@/components/lists/PagedList';
import type { PagedResult } from '@/core/net/pagedList';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import type { PackageGoods } from './api';
import { PackageCard, PackageSkeleton } from './PackageCard';
import { idOfPackage } from './usePackages';

interface PackageListProps {
  list: PagedResult<PackageGoods>;
  header: ReactElement;
  /** An empty list says that nothing matches the filter. */
  isFiltered: boolean;
  /** Resets the filter; `undefined` while it is off. */
  onClear: (() => void) | undefined;
  onLogin?: () => void;
}

const open = ({ GoodsNum }: PackageGoods) => frontPage().push('/PackageDetailsView', { goodsNum: GoodsNum });

const renderRow = (item: PackageGoods) => (
  <View style={{ paddingTop: space.s }}>
    <PackageCard item={item} onItemTap={open} />
  </View>
);

/** A list of packages on sale. */
export function PackageList({ list, header, isFiltered, onClear, onLogin }: PackageListProps) {
  const t = useTexts();
  return (
    <PagedList
      list={list}
      idOf={idOfPackage}
      header={header}
      loading={<PackageSkeleton />}
      empty={isFiltered ? t('nothing_fits') : undefined}
      onClear={onClear}
      onLogin={onLogin}
      renderRow={renderRow}
    />
  );
}
