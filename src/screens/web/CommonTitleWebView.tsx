import { View } from 'react-native';
import { gradient } from '@/components/layout/GradientView';
import { BackAndTitleView, BackBalckAndTitleView } from '@/components/layout/TitleBars';
import { useColours } from '@/core/theme/colours';
import { useScreen } from '@/core/theme/design';
import { useParams } from '@/core/navigation/router';
import { pageAddress } from './pageAddress';
import { WebPage } from './WebPage';

/** A shade behind the white title, so that it is legible on a white page. */
const shade = gradient('linear-gradient(180deg, rgba(0, 0, 0, 0.65), rgba(0, 0, 0, 0.45) 60%, rgba(0, 0, 0, 0))');

/** A web page with a title above it or over its top. The arrow always closes the screen. */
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
      <View style={[{ position: 'absolute', top: 0, left: 0, right: 0, paddingTop: insets.top }, shade]}>
        <BackAndTitleView title={title} />
      </View>
    </View>
  );
}
