import { SignaturePage } from '@/components/forms/SignaturePage';
import { AppText } from '@/components/text/AppText';
import { getIntegrityInfo } from '@/core/api/integrity';
import { useTexts } from '@/core/i18n/texts';
import { Router, useScreenKey } from '@/core/navigation/router';
import { callApi, ifUnanswered } from '@/core/net/callApi';
import { useAction } from '@/core/net/queries';
import { unlessLeft } from '@/trade/actions/checks';
import { openIntegrityInfoStausPage } from '@/trade/actions/integrity';
import { atWork } from '@/trade/links/atWork';
import { getIntegrityContract, signIntegrity } from './api';

/** The trust programme's contract, signed by hand. */
export default function OpenHonestySignatureView() {
  const key = useScreenKey();
  const t = useTexts();
  const sign = useAction(async (Sign: string) => {
    await callApi(signIntegrity, { Sign }).catch(
      ifUnanswered(async () => {
        // The form below doesn't know whether it is signed.
        const state = await callApi(getIntegrityInfo).catch(() => null);
        Router.leave(key, () => (state ? openIntegrityInfoStausPage(state) : Router.close(key)));
      }),
    );
    Router.leave(key, () => Router.replace('/OpenHonestyResultView'));
  });
  const openContract = async () => {
    const { UserContractUrl: url } = await unlessLeft(callApi(getIntegrityContract));
    Router.navigate('/PDFViewer', { url, title: t('integrity_contract_title') });
  };
  return (
    <SignaturePage
      consent={t('integrity_sign_agree')}
      contract={{ title: t('integrity_contract'), onOpen: () => void atWork(openContract) }}
      agreeFirst={t('integrity_agree_first')}
      isBusy={sign.isBusy}
      onSign={(picture) => void sign.run(picture)}
    >
      <AppText style={{ lineHeight: 21 }}>{t('integrity_sign_about')}</AppText>
    </SignaturePage>
  );
}
