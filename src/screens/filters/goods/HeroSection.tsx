import { View } from 'react-native';
import { useContentWidth } from '@/components/filter/FilterPanel';
import { Picture } from '@/components/images/Picture';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { hasId, type Id } from '@/core/helpers/sameId';
import { corner } from '@/core/theme/design';
import type { GoodsTypeGroup } from '@/core/api/filters';
import { GroupList, TITLE, type TypeSectionProps } from '@/trade/goodsFilter/TypeSection';

const HERO_ROW = 78;
const GAP = 10;

/** The heroes of Dota 2, by group. */
export function HeroSection({
  groups,
  chosen,
  onPress,
}: Pick<TypeSectionProps, 'groups' | 'chosen'> & { onPress: (group: GoodsTypeGroup, hero: Id) => void }) {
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
            const isOn = hasId(subs, Id);
            return (
              <Touchable
                key={Id}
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
