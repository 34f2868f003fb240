import { useRef } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { Touchable } from '@/components/buttons/Touchable';
import { Picture } from '@/components/images/Picture';
import { SidewaysScroll } from '@/components/layout/Framed';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import type { Id } from '@/core/helpers/sameId';
import { useScreen } from '@/core/theme/design';
import { SLANT, tabShape } from './tabShape';

export interface RentFreeType {
  id: Id;
  name: string;
  /** Missing for the tab that shows all types. */
  icon?: string;
}

const HEIGHT = 40;
/** The gap between two slanted tabs. */
const GAP = 4;

interface RentFreeTypeTabsProps {
  types: readonly RentFreeType[];
  chosen: Id;
  onChange: (id: Id) => void;
}

/** The tabs for the item types of the rent-free zone. The selected tab scrolls to the middle. */
export function RentFreeTypeTabs({ types, chosen, onChange }: RentFreeTypeTabsProps) {
  const { width } = useScreen();
  const strip = useRef<ScrollView>(null);
  const places = useRef(new Map<Id, number>());
  return (
    <SidewaysScroll
      ref={strip}
      role="tablist"
      style={{ height: HEIGHT, flexGrow: 0 }}
      contentContainerStyle={{ paddingHorizontal: 15 }}
    >
      {types.map((type, index) => (
        <RentFreeTypeTab
          key={type.id}
          type={type}
          isChosen={type.id === chosen}
          isFirst={index === 0}
          isLast={index === types.length - 1}
          onPlace={(middle) => places.current.set(type.id, middle)}
          onPress={() => {
            strip.current?.scrollTo({ x: Math.max(0, (places.current.get(type.id) ?? 0) - width / 2) });
            onChange(type.id);
          }}
        />
      ))}
    </SidewaysScroll>
  );
}

interface RentFreeTypeTabProps {
  type: RentFreeType;
  isChosen: boolean;
  isFirst: boolean;
  isLast: boolean;
  /** Called with the horizontal centre of the tab within the strip. */
  onPlace: (middle: number) => void;
  onPress: () => void;
}

function RentFreeTypeTab({ type, isChosen, isFirst, isLast, onPlace, onPress }: RentFreeTypeTabProps) {
  const colours = useColours();
  const { name, icon } = type;
  // Chinese characters are twice as wide as Latin ones.
  const letters = /[^\u0020-\u024f]/.test(name) ? 13 : 7;
  const width = 32 + name.length * letters + (isFirst || isLast ? 28 : 36);
  const fill = `rent-type-${isChosen ? 'chosen' : 'other'}`;
  return (
    <Touchable
      role="tab"
      label={name}
      accessibilityState={{ selected: isChosen }}
      hitSlop={0}
      onPress={onPress}
      onLayout={({ nativeEvent: { layout } }) => onPlace(layout.x + layout.width / 2)}
      style={{
        width,
        height: HEIGHT,
        marginLeft: isFirst ? 0 : GAP - SLANT,
        gap: 4,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <Svg width={width} height={HEIGHT} style={StyleSheet.absoluteFill}>
        <Defs>
          <LinearGradient id={fill} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={isChosen ? '#FF964C' : '#509FFF'} stopOpacity={isChosen ? 0.55 : 0.45} />
            <Stop offset="1" stopColor={isChosen ? '#FF964C' : '#3999B9'} stopOpacity={0.1} />
          </LinearGradient>
        </Defs>
        <Path d={tabShape(width, HEIGHT, isFirst, isLast)} fill={`url(#${fill})`} />
      </Svg>
      <View style={{ width: 26, height: 26, alignItems: 'center', justifyContent: 'center' }}>
        {icon ? (
          <Picture address={icon} width={26} height={26} />
        ) : (
          <LayoutGrid size={18} strokeWidth={1.8} color={colours.MainTitleColor} />
        )}
      </View>
      <AppText size="small" bold={isChosen}>
        {name}
      </AppText>
    </Touchable>
  );
}
