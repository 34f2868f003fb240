import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { Touchable } from '@/components/buttons/Touchable';
import { ProgressBar } from '@/components/layout/ProgressBar';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { shareText, type Share } from '@/trade/leases/sums';

/** Highlights a part of a text, such as an amount. */
export const high = (text: string) => (
  <AppText size={13} tone="price" style={tabularNums}>
    {text}
  </AppText>
);

export function Section({
  title,
  onExplain,
  children,
}: {
  title: string;
  onExplain?: () => void;
  children: ReactNode;
}) {
  const colours = useColours();
  return (
    <View style={[styles.section, { backgroundColor: colours.ItemBackGroundColor }]}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: space.xs }}>
        <AppText bold accessibilityRole="header">
          {title}
        </AppText>
        {onExplain && <Explain name={title} onPress={onExplain} />}
      </View>
      {children}
    </View>
  );
}

function Explain({ name, onPress }: { name: string; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable label={`${name}: ${t('explain')}`} hitSlop={12} onPress={onPress}>
      <CircleHelp size={15} color={colours.LightGrayTitleColor} />
    </Touchable>
  );
}

export function Line({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.line}>
      <AppText size={13} tone="sub">
        {name}
      </AppText>
      {typeof children === 'string' ? (
        <AppText size={13} align="right" style={[tabularNums, { flexShrink: 1 }]}>
          {children}
        </AppText>
      ) : (
        children
      )}
    </View>
  );
}

const Arrow = ({ isOpen }: { isOpen: boolean }) => (
  <ChevronDown size={16} color={useColours().LightGrayTitleColor} style={isOpen && styles.turned} />
);

/** A row whose value expands to show its parts. */
export function Foldable({
  title,
  onExplain,
  value,
  more,
}: {
  title: string;
  onExplain: () => void;
  value: ReactNode;
  more: ReactNode;
}) {
  const colours = useColours();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <View style={styles.line}>
        <View style={{ gap: space.xs, flexDirection: 'row', alignItems: 'center' }}>
          <AppText size={13} tone="sub">
            {title}
          </AppText>
          <Explain name={title} onPress={onExplain} />
        </View>
        <Touchable
          accessibilityState={{ expanded: isOpen }}
          onPress={() => setOpen(!isOpen)}
          style={{ flexDirection: 'row', alignItems: 'center' }}
        >
          {value}
          <Arrow isOpen={isOpen} />
        </Touchable>
      </View>
      {isOpen && (
        <View
          style={{ paddingHorizontal: space.m, borderRadius: corner.m, backgroundColor: colours.TagBackGroundColor }}
        >
          {more}
        </View>
      )}
    </>
  );
}

type SectionRow = readonly [name: string, value: ReactNode, isShown?: 'always'];

/** A section that shows only its first rows until it is expanded. */
export function FoldableSection({
  title,
  rows,
  children,
}: {
  title: string;
  rows: readonly SectionRow[];
  children?: ReactNode;
}) {
  const colours = useColours();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.section, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable
        accessibilityState={{ expanded: isOpen }}
        onPress={() => setOpen(!isOpen)}
        style={{ minHeight: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}
      >
        <AppText bold accessibilityRole="header">
          {title}
        </AppText>
        <Arrow isOpen={isOpen} />
      </Touchable>
      {rows.map(
        ([name, value, isShown]) =>
          (isOpen || isShown) && (
            <Line key={name} name={name}>
              {value}
            </Line>
          ),
      )}
      {isOpen && children}
    </View>
  );
}

export function Case({ title, about, children }: { title: string; about?: string; children: ReactNode }) {
  const colours = useColours();
  return (
    <View style={{ gap: 6 }}>
      <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
        <View style={{ paddingHorizontal: 6, borderRadius: corner.s, backgroundColor: colours.PriceColor }}>
          <AppText size={11} colour={CommonWhite} style={{ lineHeight: 18 }}>
            {title}
          </AppText>
        </View>
        {!!about && (
          <AppText size={13} bold style={{ flexShrink: 1 }}>
            {about}
          </AppText>
        )}
      </View>
      <AppText size={13} tone="sub" style={{ lineHeight: 20 }}>
        {children}
      </AppText>
    </View>
  );
}

const orange = ['rgba(246, 112, 39, 0.2)', 'rgba(246, 112, 39, 1)'] as const;

export function Progress({ share }: { share: Share }) {
  const [done, of] = shareText(share).split('/');
  return (
    <View style={{ gap: space.s, flexDirection: 'row', alignItems: 'center' }}>
      <ProgressBar
        progress={share.of > 0 ? share.done / share.of : 0}
        height={4}
        barColor={orange[0]}
        fillColor={orange[1]}
        containerStyle={{ width: 100 }}
      />
      <AppText size={13} tone="price" style={tabularNums}>
        {done}
        <AppText size={13} tone="sub">{`/${of}`}</AppText>
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { padding: space.m, gap: space.s, borderRadius: corner.l },
  line: {
    minHeight: 30,
    gap: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  turned: { transform: [{ rotate: '180deg' }] },
});
