import { useEffect, useRef, useState } from 'react';
import { Linking, Platform } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ExternalLink from 'lucide-react-native/icons/external-link';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { useTexts } from '@/core/i18n/texts';
import { useParams } from '@/core/navigation/router';
import { reload } from '@/core/net/reload';
import { hostOf } from '@/platform/steampage/cookieText';
import { pageAddress } from './pageAddress';
import { WebPage, type WebPageHandle } from './WebPage';

const isBrowser = Platform.OS === 'web';

/** A web page below the app's own header. */
export default function CommonWebView() {
  const { url, content, title: fixed, from } = useParams('/CommonWebView');
  const t = useTexts();
  const page = useRef<WebPageHandle>(null);
  const address = pageAddress(url);
  // In browsers, the title of a page from another origin can't be read.
  const [title, setTitle] = useState(fixed || (isBrowser ? (hostOf(address) ?? '') : ''));

  useHeader({
    title,
    left: <HeaderButton label={t('back')} icon={ArrowLeft} onPress={() => page.current?.back()} />,
    // Some sites don't load in a frame, so the button opens them in a new tab.
    right:
      isBrowser && address ? (
        <HeaderButton label={t('open_in_browser')} icon={ExternalLink} onPress={() => void Linking.openURL(address)} />
      ) : undefined,
  });
  useEffect(() => () => void (from && reload()), [from]);

  return (
    <WebPage
      ref={page}
      address={address}
      content={content}
      title={title}
      onTitle={fixed ? undefined : setTitle}
      leavesMessenger
    />
  );
}
