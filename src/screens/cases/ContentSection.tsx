import { StyleSheet, View } from 'react-native';
import Sparkles from 'lucide-react-native/icons/sparkles';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Tile, TilePicture } from '@/components/goods/Tile';
import { legible } from '@/components/goods/labels';
import { AppText } from '@/components/text/AppText';
import type { RelatedGoods } from '@/core/api/itemTypes';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { priceOf, type CaseContentSection } from './contents';

/** The colour of a case's special items. */
export const gold = '#E4AE39';

/** The title of a section, in the colour of its rarity. */
export function SectionHeader({ name, color, onRequest }: { name: string; color: string; onRequest?: () => void }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.header, { borderColor: color }]}>
      <View style={[styles.mark, { backgroundColor: color }]} />
      <AppText size={13} bold colour={color} accessibilityRole="header" style={styles.title}>
        {name}
      </AppText>
      {onRequest && (
        <Button
          title={t('ask_publish')}
          height={28}
          isMain={false}
          onPress={onRequest}
          style={[styles.button, { backgroundColor: colours.SubBackGroundColor }]}
          titleStyle={{ color: colours.ThemeColor }}
        />
      )}
    </View>
  );
}

/** The row that opens the special items of the case. */
export function SpecialItems({ onPress }: { onPress: () => void }) {
  const t = useTexts();
  return (
    <Touchable label={t('special_items')} hitSlop={0} pressedOpacity={0.9} onPress={onPress} style={styles.row}>
      <Tile width={66} height={47} rarity={gold}>
        <Sparkles size={24} color={gold} />
      </Tile>
      <AppText size="small">{t('special_items')}</AppText>
    </Touchable>
  );
}

interface ContentSectionProps {
  section: CaseContentSection;
  onItem: (item: RelatedGoods) => void;
  onRequest?: () => void;
}

/** The items of one rarity with their prices. */
export function ContentSection({ section, onItem, onRequest }: ContentSectionProps) {
  const t = useTexts();
  const isDark = useIsDark();
  return (
    <View>
      <SectionHeader
        name={section.name}
        color={isDark ? legible(section.color) : section.color}
        onRequest={onRequest}
      />
      {section.data.map((item) => (
        <Touchable
          key={item.HashName}
          label={item.Name}
          disabled={!item.Tradable}
          hitSlop={0}
          pressedOpacity={0.9}
          onPress={() => onItem(item)}
          style={styles.row}
        >
          <Tile width={66} height={47} rarity={section.color}>
            <TilePicture address={item.Icon} width={66} height={47} />
          </Tile>
          <View style={styles.facts}>
            <AppText size="small" numberOfLines={2}>
              {item.Name}
            </AppText>
            <AppText size="small" bold tone="price" numberOfLines={1} style={tabularNums}>
              {priceOf(item) ?? t('no_price')}
            </AppText>
          </View>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    minHeight: 36,
    marginTop: space.m,
    marginBottom: space.xs,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
  },
  mark: { width: 4, height: 18, borderRadius: 2 },
  title: { flex: 1 },
  button: { minWidth: 68, borderWidth: 0 },
  row: { minHeight: 59, paddingVertical: 6, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1, gap: 3 },
});
