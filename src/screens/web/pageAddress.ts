/** What "/CommonWebView" and "/CommonTitleWebView" are opened with. */
export interface WebPageParams {
  /** The page's address; one without a scheme is secure. */
  url?: string;
  /** Markup that is shown when there is no address. */
  content?: string;
  /** Without it "/CommonWebView" shows the page's own title. */
  title?: string;
  /** "/CommonWebView": the order list that opened it, and loads again when it is closed. */
  from?: string;
  /** "/CommonTitleWebView": the title stands above the page, and not over it. */
  isNativeTitle?: boolean;
}

export const pageAddress = (url = ''): string =>
  !url || /^https?:/i.test(url) ? url : `https:${url.startsWith('//') ? '' : '//'}${url}`;
