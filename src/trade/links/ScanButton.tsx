import { Platform } from 'react-native';
import ScanLine from 'lucide-react-native/icons/scan-line';
import { Touchable } from '@/components/buttons/Touchable';
import { useColours } from '@/core/theme/colours';
import { checkCameraScan } from '@/core/helpers/permissions';
import { session } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { isLocalService } from '@/core/settings';
import { requestCameraScan } from './cameraScan';
import { scan } from './scan';

/**
 * Scans a code; guests have to log in first. On Android, the app explains the camera permission before the system asks
 * for it.
 */
export function ScanButton({ size = 18, tintColor }: { size?: number; tintColor?: string }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const start = async () => {
    if (!session.isSignedIn) Router.login();
    else if (Platform.OS !== 'android' || (await checkCameraScan())) void scan();
    else if (await page.ask({ title: t('sy_ask_scan_permission') })) void requestCameraScan();
  };
  // In a browser, only the local service can simulate a camera.
  if (Platform.OS === 'web' && !isLocalService) return null;
  return (
    <Touchable
      label={t('sy_scan')}
      onPress={() => void start()}
      style={{ width: 44, height: 36, alignItems: 'center', justifyContent: 'center' }}
    >
      <ScanLine size={size} color={tintColor ?? colours.SubTitleColor} />
    </Touchable>
  );
}
