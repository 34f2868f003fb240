import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { MenuList } from '@/components/overlays/MenuList';
import { CommonMaskColor } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { HandleSingleTap } from '@/core/helpers/tap';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';

export interface SortFilterPopupParams {
  titles: readonly string[];
  /** In the window: the lower edge of the button that opened it, and its left one. */
  modalTop?: number;
  modalLeft?: number;
  selectedIndex?: number;
  /** Hears which line was chosen. A tap beside them chooses nothing. */
  onChoose: (index: number) => void;
}

const DOUBLE_TAP = 500;

/** A menu under the button that was tapped: sorts, ranges, styles. It knows nothing of what its lines mean. */
export default function SortFilterPopup() {
  const { titles, modalTop, modalLeft, selectedIndex, onChoose } = useParams('/SortFilterPopup');
  const key = useScreenKey();
  const t = useTexts();
  const { width, height, insets } = useScreen();
  const [own, setOwn] = useState(0);
  const top = modalTop || topBarHeight + insets.top;
  const [openedAt] = useState(Date.now);
  const close = () => Router.close(key);
  // A double tap on the button ends beside the menu, and one on a line on the row below it.
  const dismiss = () => Date.now() - openedAt > DOUBLE_TAP && close();
  const choose = (index: number) => {
    HandleSingleTap(() => undefined);
    close();
    onChoose(index);
  };
  return (
    <View style={{ flex: 1, backgroundColor: CommonMaskColor }}>
      <Pressable style={StyleSheet.absoluteFill} onPress={dismiss} aria-label={t('close')} role="button" />
      {/* What would reach past the right edge moves inwards. */}
      <View
        role="menu"
        onLayout={({ nativeEvent }) => setOwn(nativeEvent.layout.width)}
        style={{ position: 'absolute', top, left: Math.max(8, Math.min(modalLeft || 15, width - own - 8)) }}
      >
        <MenuList
          titles={titles}
          selectedIndex={selectedIndex}
          maxHeight={height - top - insets.bottom - space.l}
          onChoose={choose}
        />
      </View>
    </View>
  );
}
