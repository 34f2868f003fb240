import { overlay, page } from '@/core/navigation/routes';
import type { ScannerErrorParams } from '@/trade/links/scan';
import type { ScannerParams } from '@/trade/links/scanner';

export const scanRoutes = {
  '/Scanner': overlay<ScannerParams>(() => import('./Scanner')),
  '/ScannerBuyError': page<ScannerErrorParams>(() => import('./ScannerBuyError'), { title: 'title_scan' }),
  '/ScannerLogin': page<{ scanData: string }>(() => import('./ScannerLogin'), {
    title: 'title_scan_login',
    headerTransparent: true,
    headerStyle: { backgroundColor: 'rgba(0, 0, 0, 0)' },
  }),
};
