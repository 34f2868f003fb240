import { useImperativeHandle, useRef, type Ref } from 'react';
import { Platform, View } from 'react-native';
import type { WebFrameHandle } from '@/platform/webview';
import { PageFrame } from '@/components/layout/PageFrame';
import { articlePage } from '@/core/helpers/article';
import { useColours } from '@/core/theme/colours';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/page';

export interface WebPageHandle {
  /** One page back, or else out of the screen. */
  back: () => void;
}

interface WebPageProps {
  address: string;
  /** Shown when there is no address. */
  content?: string;
  title: string;
  /** The title of a page that has loaded. */
  onTitle?: (title: string) => void;
  /** Pages that only hand over to the messenger are left again by themselves. */
  leavesMessenger?: boolean;
  ref?: Ref<WebPageHandle>;
}

/** Some pages show a phone nothing but the way to an app. */
const asDesktop = `Object.defineProperty(navigator, 'userAgent', {
  get: () => 'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/58.0.3029.110 Safari/537.36',
  configurable: true
})`;

const messenger = /^https?:\/\/([^/]+\.)?weixin\.qq\.com/i;

/** A page of the web that fills the screen, and the way back in it. */
export function WebPage({ address, content = '', title, onTitle, leavesMessenger, ref }: WebPageProps) {
  const colours = useColours();
  const page = usePage();
  const frame = useRef<WebFrameHandle>(null);
  const canGoBack = useRef(false);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);

  const back = () => {
    if (canGoBack.current) frame.current?.goBack();
    else page.close();
  };
  useImperativeHandle(ref, () => ({ back }));
  // A browser goes back in the page by itself.
  useBackKey(back, Platform.OS !== 'web');

  return (
    <View style={{ flex: 1, backgroundColor: colours.ItemBackGroundColor }}>
      <PageFrame
        ref={frame}
        title={title}
        {...(address ? { address } : { html: articlePage({ Content: content }, colours) })}
        script={asDesktop}
        onNavigation={(now) => {
          canGoBack.current = now.canGoBack;
          if (!now.isLoading && now.title) onTitle?.(now.title);
          // A page is reported when it begins to load, and again when it has loaded.
          clearTimeout(leaving.current);
          if (leavesMessenger && Platform.OS === 'android' && now.canGoBack && messenger.test(now.address))
            leaving.current = setTimeout(() => frame.current?.goBack(), 500);
        }}
      />
    </View>
  );
}
