import { later, page, type AnyParams } from '@/shell/routes';

export const webRoutes = {
  '/CommonWebView': page<AnyParams>(later),
  '/AggrementWeb': page<AnyParams>(later),
  '/CommonTitleWebView': page<AnyParams>(later),
};
