import { useRef } from 'react';
import type { View } from 'react-native';
import { SortButton } from '@/components/buttons/SortButton';
import { measure } from '@/components/overlays/Floating';
import { SortFilterModal, type SortFilterHandle } from '@/components/overlays/SortFilterModal';

interface DropDownProps<Choice> {
  choices: readonly Choice[];
  titleOf: (choice: Choice) => string;
  /** A small note after a choice. */
  noteOf?: (choice: Choice) => string | undefined;
  selected: Choice;
  /** The direction of the highlighted arrow. */
  order?: 0 | 1 | 2;
  onChange: (choice: Choice) => void;
}

/** A button with the selected choice as its title, which opens a menu of all choices. */
export function DropDown<Choice>({ choices, titleOf, noteOf, selected, order = 0, onChange }: DropDownProps<Choice>) {
  const button = useRef<View>(null);
  const menu = useRef<SortFilterHandle>(null);
  const close = () => menu.current?.hideSortFilterModal();
  const open = async () => {
    const { x, y, height } = await measure(button.current);
    menu.current?.showSortFilterModal({
      titles: choices.map(titleOf),
      notes: noteOf && choices.map(noteOf),
      top: y + height,
      left: x,
      selectedIndex: choices.indexOf(selected),
    });
  };
  return (
    <>
      <SortButton
        ref={button}
        title={titleOf(selected)}
        order={order}
        isOn={selected !== choices[0]}
        onPress={() => void open()}
      />
      <SortFilterModal
        ref={menu}
        closeClick={close}
        tapSort={(index) => {
          close();
          onChange(choices[index]!);
        }}
      />
    </>
  );
}
