import { ScrollView, View } from 'react-native';
import { RowGroup } from '@/components/forms/SettingRows';
import { FactRow } from '@/components/layout/FactRow';
import { useBack } from '@/components/layout/useBack';
import { Outcome } from '@/components/states/Outcome';
import type { CertificateStatus } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { hasEntered } from '@/core/navigation/leaving';
import { Router, useParams } from '@/core/navigation/router';
import { space } from '@/core/theme/design';
import type { RealNameAuthParams } from './RealNameAuth';

export interface RealNameAuthResultParams extends RealNameAuthParams {
  info: CertificateStatus;
}

/** Leads back to the form that asked for the certification, which is as it was left. From elsewhere it leads to the Mine tab. */
export function leave(from: RealNameAuthParams['from']): void {
  const below = Router.getLastRouteName();
  const pages = below === '/RealNameAuth' ? 2 : 3;
  if (below !== '/RealNameAuth' && below !== '/RealNameAuthForeign') Router.goBack();
  else if (from && Router.isContainRouterName(`/${from}`)) Router.backToPage(`/${from}`);
  else if (Router.closedBy('/Mine').slice(0, -pages).some(hasEntered)) Router.pop(pages);
  else Router.navigate('/Mine');
}

/** Who the user has proved to be. */
export default function RealNameAuthResult() {
  const { info, from } = useParams('/RealNameAuthResult');
  const t = useTexts();
  useBack(() => leave(from));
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
