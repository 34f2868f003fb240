import { useImperativeHandle, useRef, type Ref } from 'react';
import { Platform, View } from 'react-native';
import type { WebFrameHandle } from '@/platform/webview';
import { PageFrame } from '@/components/layout/PageFrame';
import { articlePage } from '@/core/helpers/article';
import { useColours } from '@/core/theme/colours';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/page';

export interface WebPageHandle {
  /** Goes back one web page, or closes the screen. */
  back: () => void;
}

interface WebPageProps {
  address: string;
  /** HTML to show if there is no address. */
  content?: string;
  title: string;
  /** Called with the title of the page once it has loaded. */
  onTitle?: (title: string) => void;
  /** Goes back from pages that only open the messenger. */
  leavesMessenger?: boolean;
  ref?: Ref<WebPageHandle>;
}

/** Some sites only show phones a link to their app, so this pretends to be a desktop browser. */
const asDesktop = `Object.defineProperty(navigator, 'userAgent', {
  get: () => 'Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/58.0.3029.110 Safari/537.36',
  configurable: true
})`;

const messenger = /^https?:\/\/([^/]+\.)?weixin\.qq\.com/i;

/** A web page that fills the screen. The back key goes back in the page first. */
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
  // Browsers handle going back in the page themselves.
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
          // There is one event when a page starts to load, and another when it has loaded.
          clearTimeout(leaving.current);
          if (leavesMessenger && Platform.OS === 'android' && now.canGoBack && messenger.test(now.address))
            leaving.current = setTimeout(() => frame.current?.goBack(), 500);
        }}
      />
    </View>
  );
}
