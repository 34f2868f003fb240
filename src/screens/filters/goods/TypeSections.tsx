import { useState, type ReactNode } from 'react';
import { FlatList, View } from 'react-native';
import { Chips, CHIP_ROW } from '@/components/filter/Chips';
import { SectionTitle, useContentWidth } from '@/components/filter/FilterPanel';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { GoodsTypeGroup } from '@/core/api/filters';
import type { GoodsTypeCondition } from '@/core/api/market';

interface GroupListProps {
  groups: readonly GoodsTypeGroup[];
  /** With known heights the list can open at any group. */
  heightOf: (group: GoodsTypeGroup) => number;
  chosen: readonly GoodsTypeCondition[];
  renderGroup: (group: GoodsTypeGroup, subs: readonly string[] | undefined) => ReactNode;
  header?: ReactNode;
  headerHeight?: number;
}

const TITLE = 48;

/** Groups under their titles; opens at the first group with a choice. */
function GroupList({ groups, heightOf, chosen, renderGroup, header, headerHeight = 0 }: GroupListProps) {
  // The initial group only: later taps must not scroll the list.
  const [first] = useState(() => groups.findIndex(({ Id }) => Id === chosen[0]?.TypeId));
  const offsets = groups.reduce<number[]>((all, group) => [...all, all.at(-1)! + heightOf(group)], [headerHeight]);
  return (
    <FlatList
      data={groups}
      keyExtractor={({ Id }) => Id}
      extraData={chosen}
      getItemLayout={(_, index) => ({ index, offset: offsets[index]!, length: offsets[index + 1]! - offsets[index]! })}
      initialScrollIndex={first > 0 ? first : undefined}
      initialNumToRender={10}
      ListHeaderComponent={<>{header}</>}
      contentContainerStyle={{ paddingHorizontal: space.m, paddingBottom: space.m }}
      renderItem={({ item }) => (
        <View style={{ height: heightOf(item) }}>
          <SectionTitle title={item.Name} />
          {renderGroup(item, chosen.find(({ TypeId }) => TypeId === item.Id)?.SubTypeId)}
        </View>
      )}
    />
  );
}

interface TypeSectionProps {
  groups: readonly GoodsTypeGroup[];
  chosen: readonly GoodsTypeCondition[];
  /** Without a sub-type it is the whole type. */
  onPress: (group: GoodsTypeGroup, sub?: string) => void;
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
            { id: '', title: t('no_limit') },
            ...group.Children.map(({ Id, Name }) => ({ id: Id, title: Name })),
          ]}
          isOn={(id) => !!subs && (id ? subs.includes(id) : !subs.length)}
          onPress={(id) => onPress(group, id || undefined)}
          isOnly={isOnly}
        />
      )}
    />
  );
}

const HERO_ROW = 78;
const GAP = 10;

/** The heroes of Dota 2, by their groups. */
export function HeroSection({
  groups,
  chosen,
  onPress,
}: Pick<TypeSectionProps, 'groups' | 'chosen'> & { onPress: (group: GoodsTypeGroup, hero: string) => void }) {
  const colours = useColours();
  const width = Math.floor((useContentWidth() - 2 * GAP) / 3);
  return (
    <GroupList
      groups={groups}
      chosen={chosen}
      heightOf={({ Children }) => TITLE + HERO_ROW * Math.ceil(Children.length / 3)}
      renderGroup={(group, subs = []) => (
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: GAP }}>
          {group.Children.map(({ Id, Name, Icon }) => {
            const isOn = subs.includes(Id);
            return (
              <Touchable
                key={Id}
                kind="plain"
                role="checkbox"
                aria-checked={isOn}
                label={Name}
                hitSlop={GAP / 2}
                onPress={() => onPress(group, Id)}
                style={{
                  width,
                  height: HERO_ROW - GAP,
                  marginBottom: GAP,
                  borderRadius: corner.s,
                  overflow: 'hidden',
                  backgroundColor: isOn ? colours.TradeWayItemSelectBackGroundColor : colours.TagBackGroundColor,
                }}
              >
                <Picture address={Icon} width={width} height={38} />
                <View style={{ flex: 1, justifyContent: 'center' }}>
                  <AppText
                    size={Name.length > 9 ? 'tiny' : 'small'}
                    align="center"
                    numberOfLines={2}
                    colour={isOn ? colours.TradeWayItemSelectTextColor : colours.TradeWayItemTextColor}
                    style={{ lineHeight: 13 }}
                  >
                    {Name}
                  </AppText>
                </View>
              </Touchable>
            );
          })}
        </View>
      )}
    />
  );
}
