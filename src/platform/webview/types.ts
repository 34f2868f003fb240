import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebFrameHandle {
  goBack: () => void;
  reload: () => void;
  /** Posts a message to the page. */
  send: (text: string) => void;
}

export interface WebFrameProps {
  /** Its scripts run; those in `html` don't, unless that says so. */
  address?: string;
  html?: string;
  /** `html` is the app's own. */
  hasScripts?: boolean;
  /** Injected into every page that loads. Phones only. */
  script?: string;
  /** The frame's name for screen readers. */
  title: string;
  onMessage?: (text: string) => void;
  /** Called when the page navigates. Phones only. */
  onNavigation?: (now: { address: string; title: string; canGoBack: boolean; isLoading: boolean }) => void;
  /** A page has loaded. In a browser, also one that can't load. */
  onLoad?: () => void;
  /** Phones only: a browser doesn't tell whether a foreign page has loaded. */
  onFailure?: () => void;
  /** A streamed game: its media start without a tap, and its background is black. Except on Android, its storage ends with it. */
  isGame?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}
