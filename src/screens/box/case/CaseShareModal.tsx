import { useEffect, useState } from 'react';
import { Image, ScrollView, View } from 'react-native';
import Aperture from 'lucide-react-native/icons/aperture';
import Download from 'lucide-react-native/icons/download';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Floating } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { savePicture } from '@/core/helpers/permissions';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useAction } from '@/core/net/actions';
import { ToastUtil } from '@/core/ToastUtil';
import { CommonBlack, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, topBarHeight, useScreen } from '@/core/theme/design';
import { shareTo, type ShareTarget } from '@/platform/share';

const targets: { target: ShareTarget | 'save'; title: TextKey; icon: typeof Aperture; colour: string }[] = [
  { target: 'weixin', title: 'weixin', icon: MessageCircle, colour: '#1FB65D' },
  { target: 'timeline', title: 'timeline', icon: Aperture, colour: '#1FB65D' },
  { target: 'qq', title: 'share_qq', icon: MessagesSquare, colour: '#2E9BF0' },
  { target: 'save', title: 'save_picture', icon: Download, colour: '#4B6BEA' },
];

interface CaseShareModalProps {
  /** The picture as a data URL. */
  picture: string;
  closeClick: () => void;
}

/** Shows the picture of a set, with buttons to share and save it. */
export function CaseShareModal({ picture, closeClick }: CaseShareModalProps) {
  const colours = useColours();
  const t = useTexts();
  const { width, insets } = useScreen();
  const [ratio, setRatio] = useState(1);
  useEffect(() => Image.getSize(picture, (wide, high) => wide && setRatio(high / wide)), [picture]);
  const send = useAction(async (target: ShareTarget | 'save') => {
    if (target === 'save') return savePicture(picture);
    if (await shareTo(target, { picture })) closeClick();
    else ToastUtil.showText(t('share_picture_instead'));
  });
  return (
    <Floating
      role="dialog"
      label={t('share')}
      onClose={closeClick}
      style={{ top: 0, left: 0, right: 0, bottom: 0, backgroundColor: CommonBlack }}
    >
      <ScrollView contentContainerStyle={{ flexGrow: 1, paddingTop: insets.top + topBarHeight, paddingBottom: 24 }}>
        <Touchable
          pressedOpacity={1}
          aria-hidden
          tabIndex={-1}
          onPress={closeClick}
          style={{ flexGrow: 1, alignItems: 'center' }}
        >
          <Image
            source={{ uri: picture }}
            accessibilityLabel={t('share')}
            style={{ width: width - 60, height: (width - 60) * ratio, borderRadius: 16 }}
          />
        </Touchable>
      </ScrollView>
      <View style={{ paddingBottom: insets.bottom + space.s, backgroundColor: '#1E2023' }}>
        <AppText align="center" bold style={{ paddingVertical: space.m }}>
          {t('share')}
        </AppText>
        <View style={{ flexDirection: 'row', paddingHorizontal: space.m, paddingBottom: space.m }}>
          {targets.map(({ target, title, icon: Icon, colour }) => (
            <Touchable
              key={target}
              disabled={send.isBusy}
              onPress={() => void send.run(target)}
              hitSlop={0}
              style={{ flex: 1, alignItems: 'center', gap: 6 }}
            >
              <View
                style={{
                  width: 40,
                  height: 40,
                  borderRadius: corner.l,
                  alignItems: 'center',
                  justifyContent: 'center',
                  backgroundColor: colour,
                }}
              >
                <Icon size={20} color={CommonWhite} />
              </View>
              <AppText size="small" tone="sub" align="center">
                {t(title)}
              </AppText>
            </Touchable>
          ))}
        </View>
        <Button
          title={t('cancel')}
          isMain={false}
          onPress={closeClick}
          style={{ marginHorizontal: space.l, borderWidth: 0, borderTopWidth: 0.5, borderColor: colours.borderColor }}
        />
      </View>
    </Floating>
  );
}
