import Flashlight from 'lucide-react-native/icons/flashlight';
import Images from 'lucide-react-native/icons/images';
import X from 'lucide-react-native/icons/x';
import { useEffect, useRef, useState } from 'react';
import { Linking, View } from 'react-native';
import { askForCamera, CodeCamera, readPickedCode } from '@/platform/camera';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useIsInFront } from '@/core/navigation/useIsInFront';

const veil = 'rgba(0, 0, 0, 0.5)';

/** The camera with a frame for the code. Closes after the first code that it reads. */
export default function Scanner() {
  const { onEnd } = useParams('/Scanner');
  const page = usePage();
  const t = useTexts();
  const { width, insets } = useScreen();
  const [isAllowed, setAllowed] = useState<boolean>();
  const [isLit, setLit] = useState(false);
  // A notification may open a page above the scanner.
  const isInFront = useIsInFront();
  // On iOS, the camera keeps running behind the photo album.
  const [isPicking, setPicking] = useState(false);
  const read = useRef<string>(undefined);
  useEffect(() => void askForCamera().then(setAllowed), []);
  useEffect(() => () => onEnd(read.current), [onEnd]);

  const found = (text: string) => {
    if (!text || read.current) return;
    read.current = text;
    page.close();
  };
  const pick = async () => {
    setPicking(true);
    const text = await readPickedCode().finally(() => setPicking(false));
    if (text === '') ToastUtil.showText(t('sc_no_zxing_in_photo'));
    else if (text) found(text);
  };

  const frame = Math.min(width * 0.66, 280);
  const round = {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: veil,
  } as const;
  return (
    <View style={{ flex: 1, backgroundColor: '#000' }}>
      {isAllowed && isInFront && !isPicking && <CodeCamera isLit={isLit} onCode={found} />}
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xl }}>
        {isAllowed === false ? (
          <>
            <AppText colour={CommonWhite}>{t('sc_camera_refused')}</AppText>
            <Button title={t('sc_open_settings')} onPress={() => void Linking.openSettings()} />
          </>
        ) : (
          <>
            <View
              style={{
                width: frame,
                height: frame,
                borderRadius: corner.l,
                borderWidth: 2,
                borderColor: CommonWhite,
                boxShadow: `0 0 0 2000px ${veil}`,
              }}
            />
            <AppText size="small" colour={CommonWhite}>
              {t('sc_hold_code')}
            </AppText>
          </>
        )}
      </View>
      <Touchable
        label={t('close')}
        onPress={page.close}
        style={[round, { position: 'absolute', top: insets.top + space.s, left: space.l }]}
      >
        <X size={22} color={CommonWhite} />
      </Touchable>
      <View
        style={{
          position: 'absolute',
          left: 0,
          right: 0,
          bottom: insets.bottom + 48,
          flexDirection: 'row',
          justifyContent: 'space-evenly',
        }}
      >
        <Touchable
          label={t('sc_light')}
          accessibilityState={{ selected: isLit }}
          onPress={() => setLit(!isLit)}
          style={[round, isLit && { backgroundColor: CommonWhite }]}
        >
          <Flashlight size={22} color={isLit ? '#000' : CommonWhite} />
        </Touchable>
        <Touchable label={t('sc_album')} onPress={() => void pick()} style={round}>
          <Images size={22} color={CommonWhite} />
        </Touchable>
      </View>
    </View>
  );
}
