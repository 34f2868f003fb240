import { useRef, useState } from 'react';
import type { View } from 'react-native';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Menu, type MenuProps } from '@/components/overlays/Menu';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { Touchable } from './Touchable';

interface DropdownButtonProps extends MenuProps {
  title: string;
  /** The title's colour while something is chosen. */
  colour?: string;
}

/** A plain text with a small arrow that opens a menu. */
export function DropdownButton({ title, colour, ...menu }: DropdownButtonProps) {
  const colours = useColours();
  const button = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <>
      <Touchable
        ref={button}
        label={title}
        accessibilityState={{ expanded: isOpen }}
        hitSlop={0}
        onPress={() => setOpen(true)}
        style={{ height: 40, gap: 2, flexShrink: 1, flexDirection: 'row', alignItems: 'center' }}
      >
        <AppText size={13} tone="sub" colour={colour} numberOfLines={1} style={{ flexShrink: 1 }}>
          {title}
        </AppText>
        <Arrow size={14} color={colour ?? colours.SubTitleColor} />
      </Touchable>
      {isOpen && <Menu {...menu} button={button} onClose={() => setOpen(false)} />}
    </>
  );
}
