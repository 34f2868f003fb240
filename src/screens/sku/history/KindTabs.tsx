import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';

/** The kind of trades: sales or rentals. */
export type Kind = 'sale' | 'rent';

interface KindTabsProps {
  titles: Partial<Record<Kind, string>>;
  kind: Kind;
  onChange: (kind: Kind) => void;
}

/** Switches between sales and rentals, if the item has both. */
export function KindTabs({ titles, kind, onChange }: KindTabsProps) {
  return (
    <View role="tablist" style={{ flexDirection: 'row', gap: space.l }}>
      {(Object.keys(titles) as Kind[]).map((each) => (
        <Touchable
          key={each}
          role="tab"
          accessibilityState={{ selected: each === kind }}
          onPress={() => onChange(each)}
          style={{ height: 44, justifyContent: 'center' }}
        >
          <AppText bold={each === kind} tone={each === kind ? 'main' : 'light'}>
            {titles[each]}
          </AppText>
        </Touchable>
      ))}
    </View>
  );
}
