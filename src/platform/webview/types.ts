import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebFrameHandle {
  goBack: () => void;
  reload: () => void;
  /** Posts a message to the page. */
  send: (text: string) => void;
}

export interface WebFrameProps {
  /** The address of the page. Its scripts run; those in `html` only run with `hasScripts`. */
  address?: string;
  html?: string;
  /** Set it if `html` is the app's own. */
  hasScripts?: boolean;
  /** A script that is injected into every page. Only on phones. */
  script?: string;
  /** The accessibility label of the frame. */
  title: string;
  onMessage?: (text: string) => void;
  /** Called when the page navigates. Only on phones. */
  onNavigation?: (now: { address: string; title: string; canGoBack: boolean; isLoading: boolean }) => void;
  /** Called when a page has loaded. In browsers, also after a failure. */
  onLoad?: () => void;
  /** Only on phones, since browsers don't report whether a page from another origin has loaded. */
  onFailure?: () => void;
  /**
   * The page is a streamed game: media start without a tap, and the background is black. Except on Android, its storage
   * is cleared when it closes.
   */
  isGame?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}
