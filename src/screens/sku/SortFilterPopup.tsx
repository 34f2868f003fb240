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
  /** The bottom and left edges of the button that opened it, in the window. */
  modalTop?: number;
  modalLeft?: number;
  selectedIndex?: number;
  /** Called with the chosen line, but not when the menu is dismissed. */
  onChoose: (index: number) => void;
}

const DOUBLE_TAP = 500;

/** A menu of texts under the button that opened it: sorts, ranges, styles. */
export default function SortFilterPopup() {
  const { titles, modalTop, modalLeft, selectedIndex, onChoose } = useParams('/SortFilterPopup');
  const key = useScreenKey();
  const t = useTexts();
  const { width, height, insets } = useScreen();
  const [own, setOwn] = useState(0);
  const top = modalTop || topBarHeight + insets.top;
  const [openedAt] = useState(Date.now);
  const close = () => Router.close(key);
  // The second half of a double tap on the button hits the backdrop; that on a line would hit the row below.
  const dismiss = () => Date.now() - openedAt > DOUBLE_TAP && close();
  const choose = (index: number) => {
    HandleSingleTap(() => undefined);
    close();
    onChoose(index);
  };
  return (
    <View style={{ flex: 1, backgroundColor: CommonMaskColor }}>
      <Pressable style={StyleSheet.absoluteFill} onPress={dismiss} aria-label={t('close')} role="button" />
      {/* Moves the menu inwards where it would reach past the right edge. */}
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
