import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { Words } from '@/components/Words';
import { useColours } from '@/core/colours';
import { corner, figures, space } from '@/core/design';

/** What the sections of the page are made of. */

/** One subject, on a ground of its own. */
export function Card({ title, aside, children, style, ...others }: ViewProps & { title?: string; /** At the right of the title. */ aside?: ReactNode }) {
  const colours = useColours();
  return (
    <View {...others} style={[{ marginHorizontal: space.m, marginTop: space.m, paddingHorizontal: space.m, paddingVertical: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor }, style]}>
      {!!title && (
        <View style={{ minHeight: 24, marginBottom: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <Words bold accessibilityRole="header">
            {title}
          </Words>
          {aside}
        </View>
      )}
      {children}
    </View>
  );
}

/** A fact: what it is about at the left, what it is at the right. */
export function Fact({ name, children, isFirst }: { name: string; children: ReactNode; isFirst?: boolean }) {
  const colours = useColours();
  return (
    <View style={{ minHeight: 40, paddingVertical: space.s, gap: space.l, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', borderTopWidth: isFirst ? 0 : 0.5, borderColor: colours.separatorColor }}>
      <Words size={13} tone="sub">
        {name}
      </Words>
      {typeof children === 'string' || typeof children === 'number' ? (
        <Words size={13} align="right" style={[figures, { flexShrink: 1 }]}>
          {children}
        </Words>
      ) : (
        children
      )}
    </View>
  );
}
