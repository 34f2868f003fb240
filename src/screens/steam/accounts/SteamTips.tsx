import { View } from 'react-native';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { useApiQuery } from '@/core/net/queries';
import { space, useScreen } from '@/core/theme/design';

/** A screen's explanations from the server, below its content. Without any, nothing. */
export function SteamTips({ type }: { type: number }) {
  const { width } = useScreen();
  const html = useApiQuery(getTip, { tipType: type }, { quiet: true }).data?.tipContent;
  return html ? (
    <View style={{ paddingHorizontal: space.xs }}>
      <ServerHtml html={html} width={width - 2 * (space.m + space.xs)} />
    </View>
  ) : null;
}
