import { ScrollView } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';

interface MenuListProps {
  titles: readonly string[];
  /** Small texts behind the titles. */
  notes?: readonly (string | undefined)[];
  /** The colours of titles that don't have the theme's. */
  colours?: readonly (string | undefined)[];
  selectedIndex?: number;
  onChoose: (index: number, title: string) => void;
  maxHeight: number;
}

/** The list of a menu's items. */
export function MenuList({ titles, notes, colours: own, selectedIndex = -1, onChoose, maxHeight }: MenuListProps) {
  const colours = useColours();
  return (
    <ScrollView
      bounces={false}
      style={[floating, { maxHeight, flexGrow: 0, borderRadius: corner.m, backgroundColor: colours.FloatingColor }]}
      contentContainerStyle={{ paddingVertical: space.xs }}
    >
      {titles.map((title, index) => {
        const isChosen = index === selectedIndex;
        return (
          <Touchable
            key={index}
            role="menuitem"
            accessibilityState={{ selected: isChosen }}
            hitSlop={0}
            onPress={() => onChoose(index, title)}
            style={{ height: 40, justifyContent: 'center', paddingLeft: 15, paddingRight: 20 }}
          >
            <AppText numberOfLines={1} bold={isChosen} colour={own?.[index]} tone={isChosen ? 'theme' : 'main'}>
              {title.replace(/([\d%])-/g, '$1 - ')}
              {!!notes?.[index] && (
                <AppText size="tiny" tone="price">
                  {`  ${notes[index]}`}
                </AppText>
              )}
            </AppText>
          </Touchable>
        );
      })}
    </ScrollView>
  );
}
