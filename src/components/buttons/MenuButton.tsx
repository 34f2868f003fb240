import { useRef } from 'react';
import type { View } from 'react-native';
import { measure } from '@/components/overlays/Floating';
import { usePage } from '@/core/navigation/page';
import { SortButton } from './SortButton';

interface MenuButtonProps<Choice extends { title: string }> {
  title: string;
  /** Which arrow is highlighted, as in `SortButton`. */
  order?: 0 | 1 | 2;
  /** Highlights the button, because a condition is set. */
  isOn?: boolean;
  choices: readonly Choice[];
  /** The index of the chosen one, or -1. */
  selected: number;
  /** The menu begins at the screen's edge instead of the button's. */
  isFirst?: boolean;
  onChoose: (choice: Choice) => void;
}

/** A button that opens a menu below itself: sorts, ranges, styles. */
export function MenuButton<Choice extends { title: string }>({
  title,
  order = 0,
  isOn = false,
  choices,
  selected,
  isFirst,
  onChoose,
}: MenuButtonProps<Choice>) {
  const page = usePage();
  const button = useRef<View>(null);
  const open = async () => {
    const { x, y, height } = await measure(button.current);
    page.navigate('/SortFilterPopup', {
      titles: choices.map((choice) => choice.title),
      modalTop: y + height,
      modalLeft: isFirst ? 15 : x,
      selectedIndex: selected,
      onChoose: (index) => onChoose(choices[index]!),
    });
  };
  return <SortButton ref={button} title={title} order={order} isOn={isOn || order > 0} onPress={() => void open()} />;
}
