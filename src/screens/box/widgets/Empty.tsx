import { View } from 'react-native';
import PackageOpen from 'lucide-react-native/icons/package-open';
import { Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';

/** The empty state of a list. */
export function EmptyCases({ title }: { title?: string }) {
  const t = useTexts();
  return <Placeholder icon={PackageOpen} title={title ?? t('box_no_data')} />;
}

/** The empty state of a section. */
export function EmptySection({ title }: { title?: string }) {
  const t = useTexts();
  const colours = useColours();
  return (
    <View style={{ height: 110, alignItems: 'center', justifyContent: 'center', gap: 8 }}>
      <PackageOpen size={30} strokeWidth={1.3} color={colours.SubLightGrayTitleColor} />
      <AppText size="small" tone="light">
        {title ?? t('box_no_data')}
      </AppText>
    </View>
  );
}
