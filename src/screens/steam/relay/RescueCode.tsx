import { View } from 'react-native';
import { Secret } from '@/platform/secret';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

interface RescueCodeProps {
  code: string;
  steamNick: string;
  warning: string;
}

/** The content of a dialog: the code that removes an authenticator if the phone is lost. */
export function RescueCode({ code, steamNick, warning }: RescueCodeProps) {
  const colours = useColours();
  return (
    <View style={{ marginTop: space.l, marginHorizontal: space.xl, gap: space.m }}>
      <Secret
        style={{
          paddingVertical: space.l,
          gap: space.s,
          borderRadius: corner.m,
          backgroundColor: colours.BackGroundColor,
        }}
      >
        <AppText size={36} align="center" selectable fits style={{ fontWeight: '500', letterSpacing: 4 }}>
          {code}
        </AppText>
        <AppText size="large" tone="sub" align="center" numberOfLines={1}>
          {steamNick}
        </AppText>
      </Secret>
      <AppText size="small" colour={colours.RemarkColor} style={{ lineHeight: 18 }}>
        {warning}
      </AppText>
    </View>
  );
}
