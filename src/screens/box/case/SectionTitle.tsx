import type { ReactNode } from 'react';
import { View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';

interface SectionTitleProps {
  title: string;
  /** Opens the complete list. Adds a link "all" on the right. */
  onAll?: () => void;
  /** Rendered after the title, in small print. */
  children?: ReactNode;
}

const bar = gradient('linear-gradient(to bottom, #00D1FF, #2F6BFF)');

/** The title of a page's section. */
export function SectionTitle({ title, onAll, children }: SectionTitleProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={{ minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <View style={[{ width: 3, height: 15, transform: [{ skewX: '-12deg' }] }, bar]} />
      <AppText size="large" bold accessibilityRole="header">
        {title}
      </AppText>
      <View style={{ flex: 1 }}>{children}</View>
      {onAll && (
        <Touchable
          label={`${title}, ${t('ob_all')}`}
          onPress={onAll}
          style={{ height: 40, flexDirection: 'row', alignItems: 'center' }}
        >
          <AppText size="small" tone="light">
            {t('ob_all')}
          </AppText>
          <ChevronRight size={14} color={colours.LightGrayTitleColor} />
        </Touchable>
      )}
    </View>
  );
}
