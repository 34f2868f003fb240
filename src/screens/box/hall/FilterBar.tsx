import { useRef, useState } from 'react';
import type { LayoutRectangle, ScrollView, StyleProp, ViewStyle } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { SidewaysScroll } from '@/components/layout/Framed';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { CommonWhite } from '@/core/theme/colours';
import { accent } from '../colours';

interface FilterBarProps {
  /** The titles of the chips. */
  data: readonly string[];
  /** Called with the index of the tapped chip, even if it is already selected. */
  onFilter: (index: number) => void;
  style?: StyleProp<ViewStyle>;
}

const SLANT = '-12deg';

/** A row of slanted chips, one of which is always selected. */
export function FilterBar({ data, onFilter, style }: FilterBarProps) {
  const [chosen, setChosen] = useState(0);
  const row = useRef<ScrollView>(null);
  const chips = useRef<LayoutRectangle[]>([]);
  const width = useRef(0);
  if (!data.length) return null;

  const choose = (index: number) => {
    setChosen(index);
    onFilter(index);
    const chip = chips.current[index];
    if (chip) row.current?.scrollTo({ x: Math.max(0, chip.x + chip.width / 2 - width.current / 2), animated: true });
  };
  return (
    <SidewaysScroll
      ref={row}
      role="tablist"
      onLayout={({ nativeEvent }) => void (width.current = nativeEvent.layout.width)}
      style={[{ flexGrow: 0 }, style]}
      contentContainerStyle={{ paddingHorizontal: 18, gap: 10, alignItems: 'center' }}
    >
      {data.map((title, index) => {
        const isChosen = index === chosen;
        return (
          <Touchable
            key={title}
            role="tab"
            accessibilityState={{ selected: isChosen }}
            hitSlop={{ top: 6, bottom: 6 }}
            onLayout={({ nativeEvent }) => void (chips.current[index] = nativeEvent.layout)}
            onPress={() => choose(index)}
            style={[
              {
                height: 30,
                paddingHorizontal: 14,
                justifyContent: 'center',
                borderWidth: 1,
                borderRadius: 2,
                borderColor: isChosen ? accent : 'transparent',
                transform: [{ skewX: SLANT }],
              },
              isChosen
                ? gradient('linear-gradient(to bottom, #0A2A4A, #0B6FB8)')
                : { backgroundColor: 'rgba(160, 180, 205, 0.14)' },
            ]}
          >
            <AppText
              size={13}
              bold={isChosen}
              colour={isChosen ? CommonWhite : 'rgba(255, 255, 255, 0.7)'}
              style={{ transform: [{ skewX: '12deg' }] }}
            >
              {title}
            </AppText>
          </Touchable>
        );
      })}
    </SidewaysScroll>
  );
}
