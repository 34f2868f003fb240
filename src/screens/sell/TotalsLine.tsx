import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { space, tabularNums } from '@/core/theme/design';

/** The count and value of a list's rows. It keeps its height until they have loaded. */
export const TotalsLine = ({ text }: { text: string }) => (
  <View style={{ minHeight: 30, paddingVertical: space.xs, paddingHorizontal: space.s, justifyContent: 'center' }}>
    <AppText size="small" tone="sub" align="center" style={tabularNums}>
      {text}
    </AppText>
  </View>
);
