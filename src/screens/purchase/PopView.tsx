import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Floating } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { useStored } from '@/core/store';
import { CommonWhite } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';

interface PopViewProps {
  content: string;
  /** The point on the screen that the bubble points at: the middle of the control's lower edge. */
  showNoticeX: number;
  showNoticeY: number;
  closeNoticeModal: () => void;
}

const WIDTH = 190;
const ARROW = 10;
const ground = 'rgba(36, 38, 48, 0.94)';

/** A bubble that explains a control. It closes with a tap anywhere, and when the dialog for a share code opens. */
export function PopView({ content, showNoticeX, showNoticeY, closeNoticeModal }: PopViewProps) {
  const { width } = useScreen();
  const isCovered = useStored('AllModalHidenKey') === true;
  const close = useEffectEvent(closeNoticeModal);
  useEffect(() => {
    if (isCovered) close();
  }, [isCovered]);
  const left = Math.min(Math.max(space.m, showNoticeX - WIDTH / 3), width - WIDTH - space.m);
  return (
    <Floating
      label={content}
      role="dialog"
      onClose={closeNoticeModal}
      style={{ top: showNoticeY + 6, left, width: WIDTH }}
    >
      <Touchable label={content} hitSlop={0} pressedOpacity={1} onPress={closeNoticeModal}>
        <View
          style={{
            marginLeft: showNoticeX - left - ARROW / 2,
            marginBottom: -ARROW / 2,
            width: ARROW,
            height: ARROW,
            borderRadius: 2,
            transform: [{ rotate: '45deg' }],
            backgroundColor: ground,
          }}
        />
        <View style={{ padding: space.m, borderRadius: corner.m, backgroundColor: ground }}>
          <AppText size="small" colour={CommonWhite} style={{ lineHeight: 18 }}>
            {content}
          </AppText>
        </View>
      </Touchable>
    </Floating>
  );
}
