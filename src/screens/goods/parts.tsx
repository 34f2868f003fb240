import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, tabularNums, space } from '@/core/theme/design';

/** A section with its title. */
export function Card({
  title,
  aside,
  children,
  style,
  ...others
}: ViewProps & { title?: string; /** Rendered to the right of the title. */ aside?: ReactNode }) {
  const colours = useColours();
  return (
    <View
      {...others}
      style={[
        {
          marginHorizontal: space.m,
          marginTop: space.m,
          paddingHorizontal: space.m,
          paddingVertical: space.m,
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
        },
        style,
      ]}
    >
      {!!title && (
        <View
          style={{
            minHeight: 24,
            marginBottom: space.s,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
          }}
        >
          <AppText bold accessibilityRole="header">
            {title}
          </AppText>
          {aside}
        </View>
      )}
      {children}
    </View>
  );
}

/** A row with a name on the left and its value on the right. */
export function Fact({ name, children, isFirst }: { name: string; children: ReactNode; isFirst?: boolean }) {
  const colours = useColours();
  return (
    <View
      style={{
        minHeight: 40,
        paddingVertical: space.s,
        gap: space.l,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        borderTopWidth: isFirst ? 0 : 0.5,
        borderColor: colours.separatorColor,
      }}
    >
      <AppText size={13} tone="sub">
        {name}
      </AppText>
      {typeof children === 'string' || typeof children === 'number' ? (
        <AppText size={13} align="right" style={[tabularNums, { flexShrink: 1 }]}>
          {children}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}
