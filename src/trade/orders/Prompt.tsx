import { View } from 'react-native';
import { ServerHtml } from '@/components/text/ServerHtml';
import { space, useScreen } from '@/core/theme/design';

/** What the platform tells about a trade at this stage. */
export function Prompt({ html }: { html: string }) {
  const { width } = useScreen();
  return html ? (
    <View style={{ marginTop: space.m, marginHorizontal: space.l }}>
      <ServerHtml html={html} width={width - 2 * space.l} />
    </View>
  ) : null;
}
