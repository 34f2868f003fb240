import { Keyboard, StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { Tick } from './TickRow';

const TICK = 16;

interface AgreementRowProps {
  /** "I have read and accept the", unless the page says it in its own words. */
  label?: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  links: readonly { title: string; onOpen: () => void }[];
}

/** A checkbox, and the agreements that it accepts. What doesn't fit in the line goes on below the text, not below the tick. */
export function AgreementRow({ label, isOn, onChange, links }: AgreementRowProps) {
  const t = useTexts();
  const colours = useColours();
  return (
    <View style={styles.row}>
      <Touchable
        role="checkbox"
        aria-checked={isOn}
        onPress={() => {
          Keyboard.dismiss();
          onChange(!isOn);
        }}
        style={styles.tick}
      >
        <Tick isOn={isOn} size={TICK} />
        <AppText size="small" tone="sub" style={[styles.text, { flexShrink: 1 }]}>
          {label ?? t('spb_read_and_agree').trim()}
        </AppText>
      </Touchable>
      {links.map(({ title, onOpen }) => (
        <Touchable
          key={title}
          role="link"
          // Extends less to the top, where the consent takes touches.
          hitSlop={{ top: 4, bottom: 16 }}
          onPress={() => {
            Keyboard.dismiss();
            onOpen();
          }}
        >
          <AppText size="small" colour={colours.AgreementColor} style={styles.text}>
            {title}
          </AppText>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    paddingVertical: space.s,
    paddingLeft: TICK + space.s,
    columnGap: space.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
  },
  tick: { minHeight: 24, marginLeft: -TICK - space.s, gap: space.s, flexDirection: 'row', alignItems: 'center' },
  // The same for both, so that they stand on one line.
  text: { lineHeight: 20 },
});
