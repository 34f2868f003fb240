import { View } from 'react-native';
import { BackAndTitleView, BackBalckAndTitleView } from '@/components/layout/TitleBars';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { useParams } from '@/core/navigation/router';
import { pageAddress } from './pageAddress';
import { WebPage } from './WebPage';

/** A page of the web with a title of ours: above it, or over its top. The arrow there always closes the screen. */
export default function CommonTitleWebView() {
  const { url, content, title = '', isNativeTitle } = useParams('/CommonTitleWebView');
  const colours = useColours();
  const { insets } = useScreen();
  const page = <WebPage address={pageAddress(url)} content={content} title={title} />;
  if (isNativeTitle) {
    return (
      <View style={{ flex: 1, paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }}>
        <BackBalckAndTitleView title={title} />
        {page}
      </View>
    );
  }
  return (
    <View style={{ flex: 1 }}>
      {page}
      <View style={{ position: 'absolute', top: insets.top, left: 0, right: 0 }}>
        <BackAndTitleView title={title} />
      </View>
    </View>
  );
}
