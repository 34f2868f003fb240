import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { space, tabularNums } from '@/core/theme/design';

/** Count and value of a list's rows. Its place is kept while they aren't known. */
export const TotalsLine = ({ text }: { text: string }) => (
  <View style={{ minHeight: 30, paddingVertical: space.xs, paddingHorizontal: space.s, justifyContent: 'center' }}>
    <AppText size="small" tone="sub" align="center" style={tabularNums}>
      {text}
    </AppText>
  </View>
);
