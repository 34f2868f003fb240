import Hammer from 'lucide-react-native/icons/hammer';
import { use, useState } from 'react';
import { View } from 'react-native';
import { Placeholder } from '@/components/states/placeholders';
import { useColours } from '@/core/theme/colours';
import { useLanguage, useTexts, translate } from '@/core/i18n/texts';
import { areas } from './registry';
import { navigationRef, Router, ThisRoute } from '@/core/navigation/router';

/** The placeholder for screens that aren't built yet. */
export default function ComingSoon() {
  const { name } = use(ThisRoute);
  const colours = useColours();
  const t = useTexts();
  const language = useLanguage();
  // There is nothing to go back to from the main tabs.
  const [isAbove] = useState(() => (navigationRef.getRootState()?.routes.length ?? 0) > 1);
  const area = Object.entries(areas).find(([, routes]) => name in routes)?.[0] ?? 'shell';
  const title = Router.screenOf(name as never)?.options.title;
  return (
    <View style={{ flex: 1, backgroundColor: colours.BackGroundColor }}>
      <Placeholder
        icon={Hammer}
        title={t('later_text', { name: title ? translate(title, language) : translate(`area_${area}`, language) })}
        button={isAbove ? t('back') : undefined}
        onPress={() => Router.goBack()}
      />
    </View>
  );
}
