import { useRef, useState } from 'react';
import { Linking, Platform, View } from 'react-native';
import { PageFrame } from '@/components/layout/PageFrame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { readMessage } from '@/core/navigation/outsidePages';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { FreeWithdrawalPage } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { WebFrame, type WebFrameHandle } from '@/platform/webview';
import { getFreeWithdrawal } from './api';

const isBrowser = Platform.OS === 'web';

/**
 * The web page about free withdrawals for students. Its links open the certification, and request the free withdrawal.
 */
export default function WithdrawalFeeFree() {
  const page = usePage();
  const t = useTexts();
  /** The address of the page that grants the withdrawal. It loads invisibly. */
  const [granting, setGranting] = useState('');
  const hidden = useRef<WebFrameHandle>(null);

  const take = useAction(async () => {
    const { IsFreeWithdrawal, FreeWithdrawalInfo } = await ToastUtil.showLoading(callApi(getFreeWithdrawal));
    if (!IsFreeWithdrawal) ToastUtil.showText(FreeWithdrawalInfo);
    else if (isBrowser) await Linking.openURL(FreeWithdrawalInfo);
    else if (granting) hidden.current?.reload();
    else setGranting(FreeWithdrawalInfo);
  });
  return (
    <View style={{ flex: 1 }}>
      <PageFrame
        address={FreeWithdrawalPage}
        title={t('free_withdrawal')}
        onMessage={(text) => {
          const type = readMessage(text)?.type;
          if (type !== undefined && String(type) === '0') page.push('/StudentAuth');
          else void take.run();
        }}
      />
      {!!granting && (
        <View style={{ position: 'absolute', bottom: -100, width: 1, height: 1 }} aria-hidden>
          <WebFrame ref={hidden} address={granting} title={t('free_withdrawal')} />
        </View>
      )}
    </View>
  );
}
