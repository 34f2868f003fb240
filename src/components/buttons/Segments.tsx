import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner } from '@/core/theme/design';
import { Touchable } from './Touchable';

interface SegmentsProps {
  titles: readonly string[];
  index: number;
  onChange: (index: number) => void;
}

/** Equal segments, one of which is chosen. */
export function Segments({ titles, index, onChange }: SegmentsProps) {
  const colours = useColours();
  return (
    <View
      role="tablist"
      style={{ padding: 3, flexDirection: 'row', borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}
    >
      {titles.map((title, at) => {
        const isChosen = at === index;
        return (
          <Touchable
            key={title}
            role="tab"
            accessibilityState={{ selected: isChosen }}
            hitSlop={{ top: 3, bottom: 3 }}
            onPress={() => onChange(at)}
            style={{
              flex: 1,
              minHeight: 36,
              paddingHorizontal: 2,
              alignItems: 'center',
              justifyContent: 'center',
              borderRadius: corner.m - 2,
              backgroundColor: isChosen ? colours.ItemBackGroundColor : undefined,
            }}
          >
            <AppText size={13} bold={isChosen} tone={isChosen ? 'theme' : 'sub'} numberOfLines={1}>
              {title}
            </AppText>
          </Touchable>
        );
      })}
    </View>
  );
}
