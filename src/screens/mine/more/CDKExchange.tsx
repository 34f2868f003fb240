import { useState } from 'react';
import { View } from 'react-native';
import Ticket from 'lucide-react-native/icons/ticket';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { gradient, linearGradient } from '@/components/layout/GradientView';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonWhite, useColours } from '@/core/theme/colours';
import { corner, mainGradient, space, useScreen } from '@/core/theme/design';
import { getRedeemRecords, getRedeemRules, redeemCode } from '../api';

/** Redeems a code for a coupon. */
export default function CDKExchange() {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const { width } = useScreen();
  const [code, setCode] = useState('');
  const rules = useApiQuery(getRedeemRules, undefined, { quiet: true }).data?.CDKConfigText;
  useHeader({ right: <HeaderLink title={t('cdk_cdk_list')} onPress={() => page.push('/CDKExchangeList')} /> });
  const isRedeemed = async () => {
    const records = await callApi(getRedeemRecords, { PageIndex: 1, PageSize: 20 }, { quiet: true });
    return records?.PageResult?.some(({ CDKNum }) => CDKNum === code);
  };
  const redeem = useAction(async () => {
    if (!code) return ToastUtil.showText(t('cdk_input_cdk_code'));
    const wayOut = { ifUnanswered: () => page.replace('/CDKExchangeList'), hasArrived: isRedeemed };
    await callApi(redeemCode, { CDKNum: code }, wayOut);
    ToastUtil.showText(t('cdk_cdk_success'));
    page.push('/CDKExchangeList');
  });
  const card = { padding: 15, gap: space.m, borderRadius: corner.l, backgroundColor: colours.ItemBackGroundColor };
  return (
    <FormPage>
      <View
        style={[
          { height: 96, borderRadius: corner.l, alignItems: 'center', justifyContent: 'center' },
          gradient(linearGradient(mainGradient)),
        ]}
      >
        <Ticket size={46} strokeWidth={1.2} color={CommonWhite} />
      </View>
      <View style={card}>
        <AppText size="large" bold accessibilityRole="header">
          {t('cdk_exchange')}
        </AppText>
        <TextField
          value={code}
          onChangeText={setCode}
          placeholder={t('cdk_input_cdk_code')}
          autoCapitalize="none"
          autoCorrect={false}
        />
        <Button title={t('cdk_make_sure_exchange')} isBusy={redeem.isBusy} onPress={() => void redeem.run()} />
      </View>
      {!!rules && (
        <View style={card}>
          <ServerHtml html={rules} width={width - 60} />
        </View>
      )}
    </FormPage>
  );
}
