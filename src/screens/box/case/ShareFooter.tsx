import { View } from 'react-native';
import { create } from 'qrcode';
import Svg, { Path } from 'react-native-svg';
import { AppText } from '@/components/text/AppText';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { CommonBlack, CommonWhite } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

const SIDE = 82;

/** The foot of a shared picture: a code that leads to the app. */
export function ShareFooter() {
  const t = useTexts();
  const address = useStored('ShareUrlKey');
  return (
    <View
      style={{
        marginTop: space.m,
        padding: 14,
        flexDirection: 'row',
        alignItems: 'center',
        gap: space.m,
        borderBottomLeftRadius: 16,
        borderBottomRightRadius: 16,
        backgroundColor: CommonWhite,
      }}
    >
      <View style={{ flex: 1, gap: 4 }}>
        <AppText size="head" bold colour="#2F3043">
          Tavrolin
        </AppText>
        <AppText size="small" colour="#686D80">
          {t('box_scan_to_open')}
        </AppText>
      </View>
      {!!address && <QrCode text={address} />}
    </View>
  );
}

function QrCode({ text }: { text: string }) {
  const { modules } = create(text, { errorCorrectionLevel: 'M' });
  const dots = Array.from(modules.data, (isDark, place) =>
    isDark ? `M${place % modules.size} ${Math.floor(place / modules.size)}h1v1h-1z` : '',
  );
  return (
    <Svg width={SIDE} height={SIDE} viewBox={`0 0 ${modules.size} ${modules.size}`}>
      <Path d={dots.join('')} fill={CommonBlack} />
    </Svg>
  );
}
