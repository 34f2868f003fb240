import { View } from 'react-native';
import { FilterButton } from '@/components/buttons/FilterButton';
import { MenuButton } from '@/components/buttons/MenuButton';
import { Touchable } from '@/components/buttons/Touchable';
import { Tick } from '@/components/forms/TickRow';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { packageSorts, type usePackages } from './usePackages';

type PackageBarProps = Omit<ReturnType<typeof usePackages>, 'list' | 'isAsBegun'>;

/** The bar above a list of packages. */
export function PackageBar({ filter, sorted, onSort, isOnlySame, onOnlySame }: PackageBarProps) {
  const colours = useColours();
  const t = useTexts();
  const sort = packageSorts[sorted ?? 0]!;
  return (
    <View
      style={{
        height: 48,
        paddingLeft: 9,
        flexDirection: 'row',
        alignItems: 'center',
        gap: space.xs,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <MenuButton
        title={t(sorted === undefined ? 'sy_sort' : sort.name)}
        order={sort.Sort ? sort.SortType : 0}
        choices={packageSorts.map(({ name }) => t(name))}
        selected={sorted}
        onChoose={onSort}
      />
      <View style={{ flex: 1 }} />
      <Touchable
        role="checkbox"
        aria-checked={isOnlySame}
        onPress={onOnlySame}
        style={{ height: 40, paddingLeft: space.xs, gap: 5, flexDirection: 'row', alignItems: 'center' }}
      >
        <Tick isOn={isOnlySame} />
        <AppText size="small" tone={isOnlySame ? 'theme' : 'sub'}>
          {t('only_same_goods')}
        </AppText>
      </Touchable>
      <FilterButton isOn={filter.isOn} onPress={filter.open} />
    </View>
  );
}
