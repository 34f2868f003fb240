import { useState, type ReactNode } from 'react';
// eslint-disable-next-line no-restricted-imports -- It opens at the group that was chosen.
import { FlatList, View } from 'react-native';
import { Chips, CHIP_ROW } from '@/components/filter/Chips';
import { SectionTitle } from '@/components/filter/FilterPanel';
import { space } from '@/core/theme/design';
import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import { useTexts } from '@/core/i18n/texts';
import type { GoodsTypeGroup } from '@/core/api/filters';
import type { GoodsTypeCondition } from '@/core/api/market';

interface GroupListProps {
  groups: readonly GoodsTypeGroup[];
  /** The height of a group. With known heights, the list can start at any group. */
  heightOf: (group: GoodsTypeGroup) => number;
  chosen: readonly GoodsTypeCondition[];
  renderGroup: (group: GoodsTypeGroup, subs: readonly Id[] | undefined) => ReactNode;
  header?: ReactNode;
  headerHeight?: number;
}

export const TITLE = 48;

/** Groups below their titles. The list starts at the first group with a selected value. */
export function GroupList({ groups, heightOf, chosen, renderGroup, header, headerHeight = 0 }: GroupListProps) {
  // Only read at first, so that later taps don't scroll the list.
  const [first] = useState(() => groups.findIndex(({ Id }) => sameId(Id, chosen[0]?.TypeId)));
  const offsets = groups.reduce<number[]>((all, group) => [...all, all.at(-1)! + heightOf(group)], [headerHeight]);
  return (
    <FlatList
      data={groups}
      keyExtractor={({ Id }) => String(Id)}
      extraData={chosen}
      getItemLayout={(_, index) => ({ index, offset: offsets[index]!, length: offsets[index + 1]! - offsets[index]! })}
      initialScrollIndex={first > 0 ? first : undefined}
      initialNumToRender={10}
      ListHeaderComponent={<>{header}</>}
      contentContainerStyle={{ paddingHorizontal: space.m, paddingBottom: space.m }}
      renderItem={({ item }) => (
        <View style={{ height: heightOf(item) }}>
          <SectionTitle title={item.Name} />
          {renderGroup(item, chosen.find(({ TypeId }) => sameId(TypeId, item.Id))?.SubTypeId)}
        </View>
      )}
    />
  );
}

export interface TypeSectionProps {
  groups: readonly GoodsTypeGroup[];
  chosen: readonly GoodsTypeCondition[];
  /** Without `sub`, the whole type was tapped. */
  onPress: (group: GoodsTypeGroup, sub?: Id) => void;
  onClear: () => void;
  isOnly: boolean;
}

/** The goods types of CS2. */
export function TypeSection({ groups, chosen, onPress, onClear, isOnly }: TypeSectionProps) {
  const t = useTexts();
  return (
    <GroupList
      groups={groups}
      chosen={chosen}
      heightOf={({ Children }) => TITLE + CHIP_ROW * Math.ceil((Children.length + 1) / 2)}
      headerHeight={TITLE + CHIP_ROW}
      header={
        <>
          <SectionTitle title={t('leixing')} />
          <Chips
            options={[{ id: '', title: t('no_limit') }]}
            isOn={() => !chosen.length}
            onPress={onClear}
            isOnly={isOnly}
          />
        </>
      }
      renderGroup={(group, subs) => (
        <Chips
          options={[
            { id: '' as Id, title: t('no_limit') },
            ...group.Children.map(({ Id, Name }) => ({ id: Id, title: Name })),
          ]}
          isOn={(id) => !!subs && (id ? hasId(subs, id) : !subs.length)}
          onPress={(id) => onPress(group, id || undefined)}
          isOnly={isOnly}
        />
      )}
    />
  );
}
