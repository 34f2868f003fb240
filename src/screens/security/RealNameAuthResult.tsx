import { ScrollView, View } from 'react-native';
import { RowGroup } from '@/components/forms/SettingRows';
import { FactRow } from '@/components/layout/FactRow';
import { useBack } from '@/components/layout/useBack';
import { Outcome } from '@/components/states/Outcome';
import type { CertificateStatus } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import { leaveResult } from './leave';

export interface RealNameAuthResultParams {
  info: CertificateStatus;
}

/** The user's verified identity. */
export default function RealNameAuthResult() {
  const { info } = useParams('/RealNameAuthResult');
  const t = useTexts();
  useBack(leaveResult);
  return (
    <ScrollView>
      <Outcome isGood title={t('set_realname_success_page')} />
      <View style={{ padding: space.m, paddingTop: space.xl }}>
        <RowGroup>
          <FactRow title={t('document_type')} value={info.CardType} />
          <FactRow title={t('real_name')} value={info.RealName} />
          <FactRow title={t('id_number1')} value={info.CardNo} />
        </RowGroup>
      </View>
    </ScrollView>
  );
}
