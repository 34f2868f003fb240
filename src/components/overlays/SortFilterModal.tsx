import { useImperativeHandle, useState, type Ref } from 'react';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { Floating } from './Layer';
import { MenuList } from './MenuList';

export interface SortFilterMenu {
  titles: readonly string[];
  /** In the window, mostly the lower edge of the button; without it the list stands under the header. */
  top?: number;
  left?: number;
  /** Without it the list is as wide as its longest title. */
  width?: number;
  selectedIndex?: number;
}

export interface SortFilterHandle {
  showSortFilterModal: (menu: SortFilterMenu) => void;
  hideSortFilterModal: () => void;
}

interface SortFilterModalProps {
  ref: Ref<SortFilterHandle>;
  tapSort: (index: number, title: string) => void;
  /** A tap beside the titles. */
  closeClick: () => void;
}

/** Drops a list of sorts or filters under the button that opens it. Its owner hides it, and applies what was chosen. */
export function SortFilterModal({ ref, tapSort, closeClick }: SortFilterModalProps) {
  const [menu, setMenu] = useState<SortFilterMenu>();
  const { height, insets } = useScreen();
  useImperativeHandle(ref, () => ({ showSortFilterModal: setMenu, hideSortFilterModal: () => setMenu(undefined) }), []);
  if (!menu) return null;
  const top = menu.top || topBarHeight + insets.top;
  return (
    <Floating onClose={closeClick} style={{ top, left: menu.left || 15, width: menu.width || undefined }}>
      <MenuList
        titles={menu.titles}
        selectedIndex={menu.selectedIndex}
        onChoose={tapSort}
        maxHeight={height - top - insets.bottom - space.l}
      />
    </Floating>
  );
}
