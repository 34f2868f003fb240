import { useState } from 'react';
import { View } from 'react-native';
import { AgreementRow } from '@/components/forms/AgreementRow';
import { Button } from '@/components/buttons/Button';
import { Segments } from '@/components/buttons/Segments';
import { FormPage } from '@/components/forms/FormPage';
import { RowGroup } from '@/components/forms/SettingRows';
import { TextField } from '@/components/forms/TextField';
import { BottomBar } from '@/components/layout/BottomBar';
import { FactRow } from '@/components/layout/FactRow';
import { AppText } from '@/components/text/AppText';
import type { CertificateStatus } from '@/core/api/verification';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { space } from '@/core/theme/design';
import { applyToJoin, getApplyState } from './api';

export interface OpenServiceParams {
  /** The user's certificate. */
  info: Pick<CertificateStatus, 'RealName' | 'CardNo'>;
  mobile: string;
}

/** Applies for the open API. */
export default function ApplyOpenService() {
  const { info, mobile } = useParams('/ApplyOpenService');
  const page = usePage();
  const t = useTexts();
  const [docking, setDocking] = useState<1 | 2>(1);
  const [means, setMeans] = useState('');
  const [isAgreed, setAgreed] = useState(false);
  const hint = t(docking === 1 ? 'open_api_docking_language_tip' : 'open_api_docking_tool_tip');
  const hasApplied = async () => {
    const state = await callApi(getApplyState, undefined, { quiet: true });
    return state?.AuditStatus === 1 || state?.AuditStatus === 2;
  };
  const commitApply = useAction(async () => {
    const application = { DockingType: docking, DockingLanguage: means };
    await callApi(applyToJoin, application, { ifUnanswered: page.close, hasArrived: hasApplied });
    await page.tell({ title: t('apply_success'), message: t('submit_wait_day') });
    page.close();
  });
  const submit = () => {
    if (!means) ToastUtil.showText(hint);
    else if (!isAgreed) ToastUtil.showText(t('agreement_no_choice'));
    else void commitApply.run();
  };

  return (
    <>
      <FormPage
        bottom={
          <BottomBar
            above={
              <AgreementRow
                isOn={isAgreed}
                onChange={setAgreed}
                links={[
                  {
                    title: t('open_platform_agreement'),
                    onOpen: () => page.push('/AggrementWeb', { title: t('login_user_agreement'), id: '201' }),
                  },
                ]}
              />
            }
          >
            <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
            <Button title={t('submit_apply')} isBusy={commitApply.isBusy} onPress={submit} style={{ flex: 1 }} />
          </BottomBar>
        }
      >
        <RowGroup title={t('apply_base_info')}>
          <FactRow title={t('real_name')} value={info.RealName} />
          <FactRow title={t('id_number1')} value={info.CardNo} />
          <FactRow title={t('phone_number')} value={mobile} />
        </RowGroup>
        <RowGroup title={t('open_api_docking_info')}>
          <View style={{ padding: space.l, gap: space.m }}>
            <AppText tone="light">{t('open_api_docking_type')}</AppText>
            <Segments
              titles={[t('open_api_self_docking'), t('open_api_other_docking')]}
              index={docking - 1}
              onChange={(at) => {
                if (at === docking - 1 || commitApply.isBusy) return;
                setDocking(at === 0 ? 1 : 2);
                setMeans('');
              }}
            />
            <AppText tone="light">{t('open_api_docking_language')}</AppText>
            <TextField value={means} onChangeText={setMeans} placeholder={hint} autoCapitalize="none" />
          </View>
        </RowGroup>
      </FormPage>
    </>
  );
}
