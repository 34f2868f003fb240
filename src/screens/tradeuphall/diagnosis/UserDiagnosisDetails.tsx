import { StyleSheet, View } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { useColours, useIsDark } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useParams } from '@/core/navigation/router';
import { HELP } from '../help';
import { Diagnosis } from './Diagnosis';

export interface UserDiagnosisParams {
  userId: string;
  userName?: string;
  userImg?: string;
}

/** Another user's diagnosis. */
export default function UserDiagnosisDetails() {
  const params = useParams('/UserDiagnosisDetails');
  const colours = useColours();
  const isDark = useIsDark();
  const { insets } = useScreen();
  useHeader({ right: <HelpButton article={HELP} /> });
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
