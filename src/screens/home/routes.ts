import { later, page, type AnyParams } from '@/shell/routes';

export const homeRoutes = {
  '/HomeContainer': page<AnyParams>(() => import('./HomeContainer'), { headerShown: false }),
  '/PublicSearch': page<AnyParams>(later, { login: true }),
  '/HomeMarket': page<AnyParams>(later, { title: 'sy_sellmarket' }),
  '/HomeSearch': page<AnyParams>(later, { login: true, headerShown: false }),
  '/SKUMarketContainer': page<AnyParams>(later, { headerShown: false }),
  '/NoticeDetail': page<AnyParams>(later, { title: 'title_notice_detail' }),
  '/NoticeHistory': page<AnyParams>(later, { title: 'noticehistory' }),
};
