import CircleX from 'lucide-react-native/icons/circle-x';
import ClockAlert from 'lucide-react-native/icons/clock-alert';
import MonitorCheck from 'lucide-react-native/icons/monitor-check';
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { TickRow } from '@/components/forms/TickRow';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { useCountdown } from '@/core/helpers/useCountdown';
import { confirmLogin, scanLoginCode } from '@/core/api/scanLogin';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ScanPicture } from './ScanPicture';

const EXPIRED = 1;

/** Logs in the web page whose code was scanned, after the user has confirmed it. */
export default function ScannerLogin() {
  const { scanData: QRCodeId } = useParams('/ScannerLogin');
  const page = usePage();
  const t = useTexts();
  const colours = useColours();
  const { height, width, insets } = useScreen();
  const [isTenDays, setTenDays] = useState(false);
  const { data, answeredAt, failure } = useApiQuery(scanLoginCode, { QRCodeId }, { empty: {} });
  const lifetime = parseInt(String(data?.ExpireTime), 10) || 0;
  const secondsLeft = useCountdown(lifetime > 0 ? { inSeconds: lifetime, since: answeredAt } : undefined);
  const hasExpired = failure?.is(EXPIRED) || (lifetime > 0 && secondsLeft <= 0);
  const confirm = useAction(async () => {
    await callApi(confirmLogin, { QRCodeId, IsTenDays: isTenDays ? 'true' : 'false' }, { ifUnanswered: page.close });
    ToastUtil.hideAllTips();
    page.close();
  });
  const button = { width: width - 2 * space.l, marginTop: space.xl };

  if (failure?.isUnreached) return <FailedView failure={failure} />;
  if (!data && !failure) return <LoadingView />;
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        paddingTop: Math.max(height / 4, insets.top + topBarHeight),
        backgroundColor: colours.BackGroundColor,
      }}
    >
      {hasExpired ? (
        <ScanPicture icon={ClockAlert} colour={colours.RemarkColor} text={t('sc_code_expired')}>
          <Button title={t('sc_re_sacn')} onPress={page.close} style={button} />
        </ScanPicture>
      ) : failure ? (
        <ScanPicture icon={CircleX} colour={colours.DangerColor} text={t('sc_failed')} note={failure.message}>
          <Button title={t('sy_back')} onPress={page.close} style={button} />
        </ScanPicture>
      ) : (
        <ScanPicture icon={MonitorCheck} text={t('sc_going_login_in_web')} note={t('sc_make_sure_self_do')}>
          <Button
            commits
            title={t('sc_make_sure_login')}
            isBusy={confirm.isBusy}
            onPress={() => void confirm.run()}
            style={button}
          />
          <TickRow label={t('sc_without_login_in_10')} isOn={isTenDays} onChange={setTenDays} />
        </ScanPicture>
      )}
    </View>
  );
}
