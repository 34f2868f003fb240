import { View } from 'react-native';
import { ServerHtml } from '@/components/text/ServerHtml';
import { getTip } from '@/core/api/tips';
import { useApiQuery } from '@/core/net/queries';
import { space } from '@/core/theme/design';

const PRIVATE_SALES = 8;

/** The platform's notes about private listings, at the end of a list. Renders nothing until they have loaded. */
export function PrivateBootomView() {
  const html = useApiQuery(getTip, { tipType: PRIVATE_SALES }, { quiet: true }).data?.tipContent;
  return html ? (
    <View style={{ margin: space.l }}>
      <ServerHtml html={html} fontSize={13} />
    </View>
  ) : null;
}
