import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, size } from '@/core/theme/design';
import { useContentWidth } from './FilterPanel';

/** The height of a row of chips, with the gap below it. */
export const CHIP_ROW = 38;
const GAP = 8;
const EDGE = 3;

interface ChipProps {
  title: string;
  isOn: boolean;
  onPress: () => void;
  /** Makes it a radio button: only one of several is on. */
  isOnly?: boolean;
  textSize?: number;
  /** Shows before the title, such as a dot in the colour that it names. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A choice that is on or off. */
export function Chip({ title, isOn, onPress, isOnly, textSize = size.small, children, style }: ChipProps) {
  const colours = useColours();
  return (
    <Touchable
      role={isOnly ? 'radio' : 'checkbox'}
      aria-checked={isOn}
      label={title}
      hitSlop={GAP / 2}
      onPress={onPress}
      style={[
        {
          height: CHIP_ROW - GAP,
          paddingHorizontal: EDGE,
          gap: EDGE,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: corner.s,
        },
        { backgroundColor: isOn ? colours.TradeWayItemSelectBackGroundColor : colours.TagBackGroundColor },
        style,
      ]}
    >
      {children}
      <AppText
        size={textSize}
        align="center"
        numberOfLines={2}
        colour={isOn ? colours.TradeWayItemSelectTextColor : colours.TradeWayItemTextColor}
        style={{ flexShrink: 1, lineHeight: 14 }}
      >
        {title}
      </AppText>
    </Touchable>
  );
}

interface ChipOption<Id> {
  id: Id;
  title: string;
  /** A dot of this colour before the title. */
  colour?: string;
}

interface ChipsProps<Id> {
  options: readonly ChipOption<Id>[];
  isOn: (id: Id) => boolean;
  onPress: (id: Id) => void;
  isOnly?: boolean;
  columns?: number;
  /** A control after the last chip, as wide as a chip. */
  children?: ReactNode;
}

const SMALLEST = 9;
/** The average width of a letter, relative to the font size. */
const LETTER = 0.55;
const DOT = 7;

/** The font size at which the longest word fits into a line: browsers would break it anywhere. */
function sizeFor(titles: readonly string[], width: number): number {
  const words = titles.flatMap((title) => title?.match(/[A-Za-z\u00C0-\u024F\d™]+/g) ?? []);
  const longest = Math.max(1, ...words.map((word) => word.length));
  return Math.min(size.small, Math.max(SMALLEST, Math.floor(width / (longest * LETTER))));
}

/** Choices in columns. */
export function Chips<Id extends string | number>({
  options,
  isOn,
  onPress,
  isOnly,
  columns = 2,
  children,
}: ChipsProps<Id>) {
  const cell: ViewStyle = { width: `${100 / columns}%`, height: CHIP_ROW, paddingHorizontal: GAP / 2 };
  const textWidth = (useContentWidth() + GAP) / columns - GAP - 2 * EDGE;
  const textSize = sizeFor(
    options.map(({ title }) => title),
    options.some(({ colour }) => colour) ? textWidth - DOT - EDGE : textWidth,
  );
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -GAP / 2 }}>
      {options.map(({ id, title, colour }) => (
        <View key={id} style={cell}>
          <Chip title={title} isOn={isOn(id)} onPress={() => onPress(id)} isOnly={isOnly} textSize={textSize}>
            {!!colour && <Dot colour={colour} />}
          </Chip>
        </View>
      ))}
      {children && (
        <View style={cell}>
          <View style={{ height: CHIP_ROW - GAP, flexDirection: 'row' }}>{children}</View>
        </View>
      )}
    </View>
  );
}

/** A dot in one colour. The border keeps white and black ones visible. */
function Dot({ colour }: { colour: string }) {
  const colours = useColours();
  return (
    <View
      style={{
        width: DOT,
        height: DOT,
        borderRadius: DOT / 2,
        backgroundColor: colour,
        borderWidth: 0.5,
        borderColor: colours.LightGrayTitleColor,
      }}
    />
  );
}
