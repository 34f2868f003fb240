import { useImperativeHandle, useState, type Ref } from 'react';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { Floating } from './Floating';
import { MenuList } from './MenuList';

interface SortFilterMenu {
  titles: readonly string[];
  notes?: readonly (string | undefined)[];
  /** The position in the window, usually the button's bottom edge; by default below the header. */
  top?: number;
  left?: number;
  /** By default as wide as the longest title. */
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
  /** Called by a tap outside. */
  closeClick: () => void;
}

/** A dropdown of sorts or filters. The parent hides it and applies the choice. */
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
        notes={menu.notes}
        selectedIndex={menu.selectedIndex}
        onChoose={tapSort}
        maxHeight={height - top - insets.bottom - space.l}
      />
    </Floating>
  );
}
