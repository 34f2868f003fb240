import type { Id } from '@/core/helpers/sameId';
import { page } from '@/core/navigation/routes';
import type { NoticeType } from '@/core/api/notices';
import type { SKUMarketParams } from './aboutSticker';
import type { HomeMarketParams } from './marketParams';
import type { HomeSearchParams } from './searchOpeners';
import type { PublicSearchParams } from './PublicSearch';

export interface NoticeDetailParams {
  id: Id;
  noticeType: NoticeType;
}

export const homeRoutes = {
  '/HomeContainer': page<undefined>(() => import('./HomeContainer'), { headerShown: false }),
  '/PublicSearch': page<PublicSearchParams>(() => import('./PublicSearch'), { login: true, headerShown: false }),
  '/HomeMarket': page<HomeMarketParams | undefined>(() => import('./HomeMarket'), {
    title: 'sy_sellmarket',
    headerShown: false,
    restorable: true,
  }),
  '/HomeSearch': page<HomeSearchParams | undefined>(() => import('./HomeSearch'), { login: true, headerShown: false }),
  '/SKUMarketContainer': page<SKUMarketParams>(() => import('./SKUMarketContainer'), {
    headerShown: false,
    restorable: true,
  }),
  '/NoticeDetail': page<NoticeDetailParams>(() => import('./NoticeDetail'), {
    title: 'title_notice_detail',
    restorable: true,
  }),
  '/NoticeHistory': page<Pick<NoticeDetailParams, 'noticeType'>>(() => import('./NoticeHistory'), {
    title: 'noticehistory',
    restorable: true,
  }),
};
