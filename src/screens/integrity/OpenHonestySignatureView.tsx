import { SignaturePage } from '@/components/forms/SignaturePage';
import { AppText } from '@/components/text/AppText';
import { getIntegrityInfo } from '@/core/api/integrity';
import { withTimeout } from '@/core/helpers/withTimeout';
import { useTexts } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { usePage } from '@/core/navigation/page';
import { withLoading } from '@/trade/links/withLoading';
import { getIntegrityContract, signIntegrity } from './api';

/** Shows the trust programme's contract, which the user signs with a finger. */
export default function OpenHonestySignatureView() {
  const page = usePage();
  const t = useTexts();
  const leave = () => page.replace('/OpenHonestyResultView');
  const isSigned = async () => (await callApi(getIntegrityInfo, undefined, { quiet: true }))?.LastApplyInfo?.IsSign;
  const sign = useAction(async (Sign: string) => {
    const sent = callApi(signIntegrity, { Sign }, { ifUnanswered: leave, hasArrived: isSigned });
    // The request also fails when the user has already signed on another phone.
    await sent.catch(async (error: unknown) => {
      if (!(await withTimeout(isSigned()))) throw error;
    });
    leave();
  });
  const openContract = async () => {
    const { UserContractUrl: url } = await callApi(getIntegrityContract);
    page.navigate('/PDFViewer', { url, title: t('integrity_contract_title') });
  };
  return (
    <SignaturePage
      consent={t('integrity_sign_agree')}
      contract={{ title: t('integrity_contract'), onOpen: () => void withLoading(openContract) }}
      agreeFirst={t('integrity_agree_first')}
      isBusy={sign.isBusy}
      onSign={(picture) => void sign.run(picture)}
    >
      <AppText style={{ lineHeight: 21 }}>{t('integrity_sign_about')}</AppText>
    </SignaturePage>
  );
}
