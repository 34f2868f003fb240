import { View } from 'react-native';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { useApiQuery } from '@/core/net/queries';
import { space, useScreen } from '@/core/theme/design';

/** Explanations from the server, below a screen's content. Renders nothing if there are none. */
export function SteamTips({ type }: { type: number }) {
  const { width } = useScreen();
  const html = useApiQuery(getTip, { tipType: type }, { quiet: true }).data?.tipContent;
  return html ? (
    <View style={{ paddingHorizontal: space.xs }}>
      <ServerHtml html={html} width={width - 2 * (space.m + space.xs)} />
    </View>
  ) : null;
}
