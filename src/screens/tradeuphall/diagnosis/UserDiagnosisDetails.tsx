import { StyleSheet, View } from 'react-native';
import CircleHelp from 'lucide-react-native/icons/circle-question-mark';
import { gradient } from '@/components/layout/GradientView';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { openHelp } from '../help';
import { Diagnosis } from './Diagnosis';

export interface UserDiagnosisParams {
  userId: string;
  userName?: string;
  userImg?: string;
}

/** Another user's diagnosis. */
export default function UserDiagnosisDetails() {
  const params = useParams('/UserDiagnosisDetails');
  const t = useTexts();
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  useHeader({ right: <HeaderButton label={t('setting_help_document')} icon={CircleHelp} onPress={openHelp} /> });
  const top = insets.top + topBarHeight;
  return (
    <View style={{ flex: 1, paddingTop: top }}>
      <View
        style={[
          StyleSheet.absoluteFill,
          { bottom: undefined, height: top + 120 },
          gradient(`linear-gradient(180deg, ${isDark ? '#222B4A' : '#D5E0FF'}, ${colours.BackGroundColor})`),
        ]}
      />
      <Diagnosis {...params} />
    </View>
  );
}
