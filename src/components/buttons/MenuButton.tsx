import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { Menu, type MenuProps } from '@/components/overlays/Menu';
import { SortButton } from './SortButton';

interface MenuButtonProps extends MenuProps {
  title: string;
  /** Which arrow is highlighted, as in `SortButton`. */
  order?: 0 | 1 | 2;
  /** Highlights the button, because a condition is set. */
  isOn?: boolean;
}

/** A button with two arrows that opens a menu: sorts, ranges, styles. */
export function MenuButton({ title, order = 0, isOn = false, ...menu }: MenuButtonProps) {
  const button = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <SortButton ref={button} title={title} order={order} isOn={isOn || order > 0} onPress={() => setOpen(true)} />
      {isOpen && <Menu darkens {...menu} button={button} onClose={() => setOpen(false)} />}
    </>
  );
}
