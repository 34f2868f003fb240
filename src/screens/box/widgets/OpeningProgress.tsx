import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { tabularNums } from '@/core/theme/design';
import { accent } from '../colours';

const CELLS = 40;

/** How many cases of an order have been opened, as text and bar. Hidden if the total is unknown. */
export function OpeningProgress({ opened, total }: { opened: number; total: number }) {
  const t = useTexts();
  if (!(total > 0)) return null;
  const filled = Math.min(CELLS, Math.max(0, Math.floor((opened * CELLS) / total)));
  return (
    <View style={{ gap: 6 }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <AppText size="small" tone="light" style={tabularNums}>
          {t('box_max_num', { num: total })}
        </AppText>
        <AppText size="small" colour={accent} style={tabularNums}>
          {t('box_last_num', { num: Math.max(0, total - opened) })}
        </AppText>
      </View>
      <View aria-hidden style={{ padding: 1, flexDirection: 'row', borderWidth: 1, borderColor: '#2D5B81' }}>
        {Array.from({ length: CELLS }, (_, cell) => (
          <View
            key={cell}
            style={{
              flex: 1,
              height: 8,
              marginHorizontal: 1,
              backgroundColor: cell < filled ? '#38B2F3' : '#2D5B81',
            }}
          />
        ))}
      </View>
    </View>
  );
}
