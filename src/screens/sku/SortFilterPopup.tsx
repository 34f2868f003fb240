import { useState } from 'react';
import { View } from 'react-native';
import { ModalContainer } from '@/components/overlays/Dialog';
import { MenuList } from '@/components/overlays/MenuList';
import { CommonMaskColor } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

export interface SortFilterPopupParams {
  titles: readonly string[];
  /** The position of the button that has opened the menu: its bottom and left edges in the window. */
  modalTop?: number;
  modalLeft?: number;
  selectedIndex?: number;
  /** Called with the chosen line, but not when the menu is dismissed. */
  onChoose: (index: number) => void;
}

/** A menu of texts under the button that opened it: sorts, ranges, styles. */
export default function SortFilterPopup() {
  const { titles, modalTop, modalLeft, selectedIndex, onChoose } = useParams('/SortFilterPopup');
  const page = usePage();
  const { width, height, insets } = useScreen();
  const [own, setOwn] = useState(0);
  const top = modalTop || topBarHeight + insets.top;
  const choose = (index: number) => {
    page.close();
    onChoose(index);
  };
  return (
    <ModalContainer
      isInScreen
      onClose={page.close}
      overlayBackgroundColor={CommonMaskColor}
      // Moves the menu to the left if it would reach past the right edge.
      contentStyle={{ position: 'absolute', top, left: Math.max(8, Math.min(modalLeft || 15, width - own - 8)) }}
    >
      <View role="menu" onLayout={({ nativeEvent }) => setOwn(nativeEvent.layout.width)}>
        <MenuList
          titles={titles}
          selectedIndex={selectedIndex}
          maxHeight={height - top - insets.bottom - space.l}
          onChoose={choose}
        />
      </View>
    </ModalContainer>
  );
}
