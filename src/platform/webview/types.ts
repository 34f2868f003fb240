import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface WebFrameHandle {
  goBack: () => void;
  reload: () => void;
  /** Sends a text to the page. */
  send: (text: string) => void;
}

export interface WebFrameProps {
  /** A page with an address may run its scripts; `html` that we put together may not. */
  address?: string;
  html?: string;
  /** Runs in every page that has loaded. A browser lets nobody do that in a foreign frame. */
  script?: string;
  /** Names the frame for screen readers. */
  title: string;
  onMessage?: (text: string) => void;
  /** Only phones tell: where the frame is now. */
  onNavigation?: (now: { address: string; title: string; canGoBack: boolean; isLoading: boolean }) => void;
  onLoadEnd?: () => void;
  onFailure?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebFrameHandle>;
}
