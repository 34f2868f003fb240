import type { Id } from '@/core/helpers/sameId';
import { read, type Nothing, type Page } from '@/core/contract';

/** A notice of the platform, in lists and notice bars. */
export interface ScrollNotice {
  Id: string;
  /** May hold markup. */
  Title: string;
}

/** 1 home and the deposit-free rental market, 2 purchase requests that the stock fits, 3 the Sell tab. */
export type NoticeType = 1 | 2 | 3;

export const getScrollNotices = read<{ noticeType: NoticeType }, { NoticeList: ScrollNotice[] | null }>(
  'GET Notice/ScrollNoticeList',
  { reload: 'never' },
);

export interface Notice {
  Title: string;
  CreateTime: string;
  /** Markup. */
  Content: string;
}

export const getNotice = read<{ id: Id }, Notice>('GET Notice/NoticeDetails');
export const findNotices = read<
  { pageIndex: number; pageSize: number; noticeType: NoticeType },
  Page<ScrollNotice & { CreateTime: string }>
>('GET Notice/NoticeViewList');

/** The web addresses of notices and of help articles, with "{id}" in place of the id. */
export const getLinkInformation = read<Nothing, { NoticeLink: string; HelpLink: string }>(
  'GET Help/GetLinkInformation',
);

export interface Advert {
  ADImg: string;
  /** May be empty. */
  ADHref: string;
}

/** The field of the response that holds a page's adverts. */
export type AdvertList = 'MobileBuyAdList' | 'MobileRentAdList' | 'MobileTerminalList' | 'MobileGuideAdList';

/** `adTypes` "9": the buy page, "10": the rent page; other pages have their own numbers. */
export const getAdverts = read<{ adTypes: string }, { ADList: { [Name in AdvertList]?: Advert[] | null } | null }>(
  'GET ImageAdvert/GetViewAds',
  { reload: 'never' },
);
