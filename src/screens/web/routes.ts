import { page } from '@/core/navigation/routes';
import type { AgreementPageParams } from './AggrementWeb';
import type { PdfParams } from './PDFViewer';
import type { WebPageParams } from './pageAddress';

export const webRoutes = {
  '/CommonWebView': page<WebPageParams>(() => import('./CommonWebView')),
  '/AggrementWeb': page<AgreementPageParams>(() => import('./AggrementWeb'), { restorable: true }),
  '/CommonTitleWebView': page<WebPageParams>(() => import('./CommonTitleWebView'), { headerShown: false }),
  '/PDFViewer': page<PdfParams>(() => import('./PDFViewer')),
};
