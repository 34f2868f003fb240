import { View } from 'react-native';
import { Tint } from '@/components/layout/Tint';
import { HelpButton, useHeader } from '@/components/layout/useHeader';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useParams } from '@/core/navigation/router';
import { HELP } from '../help';
import { Diagnosis } from './Diagnosis';

export interface UserDiagnosisParams {
  userId: string;
  userName?: string;
  userImg?: string;
}

export default function UserDiagnosisDetails() {
  const params = useParams('/UserDiagnosisDetails');
  const { insets } = useScreen();
  useHeader({ right: <HelpButton article={HELP} /> });
  const top = insets.top + topBarHeight;
  return (
    <View style={{ flex: 1, paddingTop: top }}>
      <Tint />
      <Diagnosis {...params} />
    </View>
  );
}
