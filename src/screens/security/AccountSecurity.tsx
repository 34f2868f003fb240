import { LeftTextRightTextAndImgView, RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { useBack } from '@/components/layout/useBack';
import { useLatestUser } from '@/core/account/loaders';
import { isCertified } from '@/core/account/verification';
import { getCertificate } from '@/core/api/verification';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useUser } from '@/core/login/session';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { getCancellation, mayCancelAccount } from './api';
import { leaveSecurity } from './leave';

/** Phone number, certification and cancellation of the account. */
export default function AccountSecurity() {
  const page = usePage();
  const t = useTexts();
  const phone = useUser()?.BindMobile;
  useLatestUser();
  const certificate = useApiQuery(getCertificate, undefined);
  const info = certificate.data;
  useBack(leaveSecurity);

  const cancel = useAction(async () => {
    if (!(await ToastUtil.showLoading(callApi(mayCancelAccount))))
      return ToastUtil.showLongText(t('set_account_cancleaccount_tip'));
    const logoutInfo = await ToastUtil.showLoading(callApi(getCancellation));
    // A refusal is shown once; after that, the user can apply again.
    const isNews = logoutInfo?.IsShowWait || (logoutInfo?.FailReason && stored.get('ISCANINTOLOGOUT') !== false);
    return isNews ? page.push('/CommitLogout', { logoutInfo }) : page.push('/Logout');
  });
  const openCertificate = () => {
    if (!info) void certificate.refresh();
    else if (isCertified(info)) page.push('/RealNameAuthResult', { info });
    else page.push('/RealNameAuth');
  };
  const state = info
    ? t(isCertified(info) ? 'set_account_authened' : 'set_account_unauthen')
    : certificate.failure && `${t('load_failed')} · ${t('try_again')}`;

  return (
    <SettingsPage>
      <RowGroup>
        <LeftTextRightTextAndImgView
          title={t('setting_phone_account')}
          value={phone || t('unbind')}
          onPress={() => (phone ? page.push('/ChangePhone') : page.push('/BindPhone'))}
        />
        <LeftTextRightTextAndImgView title={t('account_identity')} value={state} onPress={openCertificate} />
        <LeftTextRightTextAndImgView
          title={t('set_account_openability')}
          onPress={() => page.push('/ApplyOpenMouth')}
        />
      </RowGroup>
      <RowGroup>
        <LeftTextRightTextAndImgView title={t('set_account_cancleaccount')} onPress={() => void cancel.run()} />
      </RowGroup>
    </SettingsPage>
  );
}
