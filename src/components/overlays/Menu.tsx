import { useLayoutEffect, useState, type RefObject } from 'react';
import { ScrollView, type View } from 'react-native';
import { CommonMaskColor, useColours } from '@/core/theme/colours';
import { corner, floating, space, useScreen } from '@/core/theme/design';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { Floating, measure, type Anchor } from './Floating';

interface MenuItem {
  title: string;
  /** A small text behind the title. */
  note?: string;
  /** By default the theme's. */
  colour?: string;
}

export interface MenuProps {
  choices: readonly (string | MenuItem)[];
  /** The index of the marked item. Without it, or with -1, none is marked. */
  selected?: number;
  onChoose: (index: number) => void;
}

interface OpenMenuProps extends MenuProps {
  button: RefObject<View | null>;
  /** Darkens the page behind the menu. */
  darkens?: boolean;
  onClose: () => void;
}

/** The height of a choice. */
const ROW = 40;

/** A list of choices below its button. Render it while it is open. */
export function Menu({ button, choices, selected = -1, onChoose, darkens, onClose }: OpenMenuProps) {
  const colours = useColours();
  const { width, height, insets } = useScreen();
  const [at, setAt] = useState<Anchor>();
  // The button moves when the window changes its size.
  useLayoutEffect(() => void measure(button.current).then(setAt), [button, width, height]);
  if (!at) return null;
  const bottom = height - insets.bottom - space.l;
  // Below a button at the screen's bottom edge there is no room: three rows always fit.
  const top = Math.min(at.y + at.height, bottom - 128);
  // Cut between two rows, it would look complete: half a row shows that there are more.
  const fitting = Math.round((bottom - top - space.xs) / ROW);
  const maxHeight = fitting < choices.length ? (fitting - 0.5) * ROW + space.xs : bottom - top;
  return (
    <Floating
      onClose={onClose}
      colour={darkens ? CommonMaskColor : undefined}
      style={{ top, left: Math.max(15, at.x) }}
    >
      <ScrollView
        bounces={false}
        style={[
          floating,
          {
            maxHeight,
            flexGrow: 0,
            borderRadius: corner.m,
            backgroundColor: colours.FloatingColor,
          },
        ]}
        contentContainerStyle={{ paddingVertical: space.xs }}
      >
        {choices.map((choice, index) => {
          const { title, note, colour }: MenuItem = typeof choice === 'string' ? { title: choice } : choice;
          const isChosen = index === selected;
          return (
            <Touchable
              key={index}
              role="menuitem"
              accessibilityState={{ selected: isChosen }}
              hitSlop={0}
              onPress={() => {
                onClose();
                onChoose(index);
              }}
              style={{ height: ROW, justifyContent: 'center', paddingLeft: 15, paddingRight: 20 }}
            >
              <AppText numberOfLines={1} bold={isChosen} colour={colour} tone={isChosen ? 'theme' : 'main'}>
                {title.replace(/([\d%])-/g, '$1 - ')}
                {!!note && (
                  <AppText size="tiny" tone="price">
                    {`  ${note}`}
                  </AppText>
                )}
              </AppText>
            </Touchable>
          );
        })}
      </ScrollView>
    </Floating>
  );
}
