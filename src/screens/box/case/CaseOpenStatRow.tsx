import { View } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import type { CaseOpenStat } from '../api';
import { CasePicture } from '../widgets/CasePicture';

/** The columns with the number of items of each rarity, the rarest first. */
const counts = [
  ['GoldenCount', '#FFD700'],
  ['AncientRarity', '#EB4B4B'],
  ['LegendaryRarity', '#DF60DD'],
  ['MythicalRarity', '#8847FF'],
  ['RareRarity', '#4B69FF'],
] as const;

const ground = gradient('linear-gradient(to left, rgba(0, 120, 220, 0.2), rgba(0, 120, 220, 0))');

/** The outcomes from one kind of case. */
export function CaseOpenStatRow({ item }: { item: CaseOpenStat }) {
  const t = useTexts();
  return (
    <View
      style={[
        { height: 80, marginBottom: 8, paddingRight: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
        ground,
      ]}
    >
      <CasePicture address={item.BoxImage} width={64} height={48} />
      <View style={{ flex: 1, gap: 8 }}>
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <AppText size={13} numberOfLines={1} style={{ flex: 1 }}>
            {item.BoxName}
          </AppText>
          <AppText size="small" tone="sub" style={tabularNums}>
            {t('box_opened')}
            {item.OpenCount ?? 0}
          </AppText>
        </View>
        <View style={{ flexDirection: 'row' }}>
          {counts.map(([field, colour], place) => (
            <View
              key={field}
              style={{
                flex: 1,
                flexDirection: 'row',
                alignItems: 'center',
                justifyContent: place === 0 ? 'flex-start' : place === counts.length - 1 ? 'flex-end' : 'center',
                gap: 4,
              }}
            >
              <View style={{ width: 6, height: 6, borderRadius: 1, backgroundColor: colour }} />
              <AppText size={13} bold colour={colour} style={tabularNums}>
                {item[field] ?? 0}
              </AppText>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}
