import { View } from 'react-native';
import { ServerHtml } from '@/components/text/ServerHtml';
import { space, useScreen } from '@/core/theme/design';

/** The platform's notice about the current stage of a trade. */
export function Prompt({ html }: { html: string }) {
  const { width } = useScreen();
  return html ? (
    <View style={{ marginTop: space.m, marginHorizontal: space.l }}>
      <ServerHtml html={html} width={width - 2 * space.l} />
    </View>
  ) : null;
}
