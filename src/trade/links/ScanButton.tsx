import { useState } from 'react';
import { Platform } from 'react-native';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { checkCameraScan } from '@/core/helpers/permissions';
import { session } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { isLocalService } from '@/core/settings';
import { requestCameraScan } from './cameraScan';
import { scan } from './scan';

/**
 * Scans a code; guests have to log in first. On Android, the app explains the camera permission before the system asks
 * for it.
 */
export function ScanButton({ size = 18, tintColor }: { size?: number; tintColor?: string }) {
  const colours = useColours();
  const t = useTexts();
  const [isAsking, setAsking] = useState(false);
  const start = async () => {
    if (!session.isSignedIn) Router.login();
    else if (Platform.OS === 'android' && !(await checkCameraScan())) setAsking(true);
    else void scan();
  };
  const close = () => setAsking(false);
  // In a browser, only the local service has something to scan.
  if (Platform.OS === 'web' && !isLocalService) return null;
  return (
    <>
      <Touchable
        label={t('sy_scan')}
        onPress={() => void start()}
        style={{ width: 44, height: 36, alignItems: 'center', justifyContent: 'center' }}
      >
        <ScanLine size={size} color={tintColor ?? colours.SubTitleColor} />
      </Touchable>
      <CommonAlert
        visible={isAsking}
        title={t('sy_ask_scan_permission')}
        cancel={t('cancel')}
        sureClick={() => {
          close();
          void requestCameraScan();
        }}
        closeClick={close}
      />
    </>
  );
}
