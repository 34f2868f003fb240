import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { AppText } from '@/components/text/AppText';
import { qrCode } from '@/core/helpers/qrCode';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { CommonBlack, CommonWhite } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

const SIDE = 82;

/** The footer of a shared picture, with a QR code that leads to the app. */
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
  const { size, path } = qrCode(text);
  return (
    <Svg width={SIDE} height={SIDE} viewBox={`0 0 ${size} ${size}`}>
      <Path d={path} fill={CommonBlack} />
    </Svg>
  );
}
