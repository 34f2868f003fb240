import { Children, Fragment, isValidElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';

interface BottomBarProps {
  children: ReactNode;
  /** Shows above the row, for example an agreement. */
  above?: ReactNode;
}

/** The bar at the bottom of a page: usually a total and a button. What stands there alone takes the whole width. */
export function BottomBar({ children, above }: BottomBarProps) {
  const colours = useColours();
  const { insets } = useScreen();
  const [first, ...others] = Children.toArray(children);
  const isAlone = !others.length && !(isValidElement(first) && first.type === Fragment);
  return (
    <View
      style={{
        paddingHorizontal: space.l,
        paddingBottom: insets.bottom,
        borderTopWidth: 0.5,
        borderColor: colours.separatorColor,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      {above}
      <View
        style={[
          { minHeight: 60, paddingVertical: space.s, gap: space.m },
          isAlone ? { justifyContent: 'center' } : { flexDirection: 'row', alignItems: 'center' },
        ]}
      >
        {children}
      </View>
    </View>
  );
}
