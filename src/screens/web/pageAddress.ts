/** Parameters of "/CommonWebView" and "/CommonTitleWebView". */
export interface WebPageParams {
  /** The page's address. Without a scheme, it is opened with https. */
  url?: string;
  /** HTML to show if there is no address. */
  content?: string;
  /** Without a title, "/CommonWebView" shows the page's own one. */
  title?: string;
  /** For "/CommonWebView": the order list that has opened it, which reloads when it is closed. */
  from?: string;
  /** For "/CommonTitleWebView": puts the title above the page instead of over it. */
  isNativeTitle?: boolean;
}

export const pageAddress = (url = ''): string =>
  !url || /^https?:/i.test(url) ? url : `https:${url.startsWith('//') ? '' : '//'}${url}`;
