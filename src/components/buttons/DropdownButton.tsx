import { useRef, useState } from 'react';
import type { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Floating, measure, type Anchor } from '@/components/overlays/Floating';
import { MenuList } from '@/components/overlays/MenuList';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { Touchable } from './Touchable';

interface DropdownButtonProps {
  title: string;
  /** The title's colour while something is chosen. */
  colour?: string;
  choices: readonly string[];
  colours?: readonly (string | undefined)[];
  /** The index of the marked row. Without it, or with -1, none is marked. */
  selected?: number;
  onChoose: (index: number) => void;
}

/** Opens a menu below itself, in the colours of its screen. */
export function DropdownButton({ title, colour, choices, colours: own, selected, onChoose }: DropdownButtonProps) {
  const colours = useColours();
  const { height, insets } = useScreen();
  const button = useRef<View>(null);
  const [at, setAt] = useState<Anchor>();
  const Arrow = at ? ChevronUp : ChevronDown;
  const open = async () => setAt(await measure(button.current));
  return (
    <>
      <Touchable
        ref={button}
        label={title}
        accessibilityState={{ expanded: !!at }}
        hitSlop={0}
        onPress={() => void open()}
        style={{ height: 40, gap: 2, flexShrink: 1, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={13} tone="sub" colour={colour} numberOfLines={1} style={{ flexShrink: 1 }}>
          {title}
        </AppText>
        <Arrow size={14} color={colour ?? colours.SubTitleColor} />
      </Touchable>
      {at && (
        <Floating onClose={() => setAt(undefined)} style={{ top: at.y + at.height, left: at.x, minWidth: 120 }}>
          <MenuList
            titles={choices}
            colours={own}
            selectedIndex={selected}
            onChoose={(index) => {
              setAt(undefined);
              onChoose(index);
            }}
            maxHeight={height - at.y - at.height - insets.bottom - space.l}
          />
        </Floating>
      )}
    </>
  );
}
