import { createContext, use, useEffect, useId, useLayoutEffect, useRef, type ReactNode, type RefObject } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useModalFocus } from '@/platform/focus';
import { fadeAway } from '@/platform/page';
import { ThisGame } from '@/core/account/selectedGame';
import { ThisRoute } from '@/core/navigation/router';
import { ThisForm } from '@/core/navigation/sending';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { SidePageShows } from '@/core/navigation/page';
import { makeShared, useShared } from '@/core/shared';
import { ScreenColours } from '@/core/theme/colours';
import { isMotionReduced } from '@/core/theme/motion';
import { Boundary } from '@/components/states/Boundary';

/*
 * Dialogs, sheets and menus lie in layers above the navigation: a `Layer` puts its children into `layers`, and `LayerHost` renders them there.
 * `Dialog.tsx` and `Floating.tsx` are made of it. Their `Backdrop` hears the back key and taps outside.
 */

interface OpenLayer {
  content: ReactNode;
  isShown: boolean;
  view: RefObject<View | null>;
}

/** By the ids of their components. The last one is on top. Toasts lie above them. */
const layers = makeShared<ReadonlyMap<string, OpenLayer>>(new Map());

/**
 * Renders its children over every screen, for as long as it is mounted, with the colours, the route, the form and the game of the screen
 * that it belongs to. While another screen covers that one, they are hidden and keep their state.
 */
export function Layer({ children }: { children: ReactNode }) {
  const id = useId();
  const route = use(ThisRoute);
  const colours = use(ScreenColours);
  const form = use(ThisForm);
  const game = use(ThisGame);
  const isPageShown = use(SidePageShows);
  const isShown = useIsShown();
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const content = (
      <ThisRoute value={route}>
        <ScreenColours value={colours}>
          <ThisGame value={game}>
            <SidePageShows value={isPageShown}>
              <ThisForm value={form}>{children}</ThisForm>
            </SidePageShows>
          </ThisGame>
        </ScreenColours>
      </ThisRoute>
    );
    layers.set(new Map(layers.get()).set(id, { content, isShown, view }));
  }, [id, children, route, colours, form, game, isPageShown, isShown]);
  useFadeAway(view);
  // In a browser, covering a screen ends its layout effects, which hides the layer. The other effects end when it closes.
  useLayoutEffect(
    () => () => layers.set(new Map(layers.get()).set(id, { ...layers.get().get(id)!, isShown: false })),
    [id],
  );
  useEffect(() => () => layers.set(new Map([...layers.get()].filter(([each]) => each !== id))), [id]);
  return null;
}

/** Renders the layers: once, above the navigation. */
export function LayerHost() {
  const all = [...useShared(layers)];
  const top = all.findLast(([, { isShown }]) => isShown)?.[1];
  return all.map(([id, layer]) => (
    <Boundary key={id} isLayer>
      <RenderedLayer {...layer} isTop={layer === top} />
    </Boundary>
  ));
}

/** `isTop`: the only one that screen readers read. */
function RenderedLayer({ content, isShown, view, isTop }: OpenLayer & { isTop: boolean }) {
  useModalFocus(isShown, view);
  return (
    <IsShown value={isShown}>
      <View
        ref={view}
        accessibilityViewIsModal={isTop}
        importantForAccessibility={isTop ? 'auto' : 'no-hide-descendants'}
        style={[styles.layer, !isShown && styles.hidden]}
      >
        {content}
      </View>
    </IsShown>
  );
}

/** For what is in a layer: the navigation doesn't reach there. */
const IsShown = createContext(true);

/** False while another screen covers the one that this component belongs to. */
export function useIsShown(): boolean {
  const isInFront = useIsInFront();
  return use(IsShown) && isInFront;
}

/** How many backdrops darken the page, also below the phone's clock. */
const darkened = makeShared(0);
export const darken = (by: 1 | -1): void => darkened.set(darkened.get() + by);

/** Phones only: whether a layer hides the screens from screen readers, and whether the clock has to be white. */
export function useLayersAbove(): { hides: boolean; darkens: boolean } {
  const isPhone = Platform.OS !== 'web';
  const hides = useShared(layers, (all) => isPhone && [...all.values()].some(({ isShown }) => isShown));
  const darkens = useShared(darkened, (count) => isPhone && count > 0);
  return { hides, darkens };
}

/** Browsers only: fades a view out when its component unmounts, or its screen is covered. */
export function useFadeAway(view: RefObject<unknown>): void {
  useLayoutEffect(() => () => void (view.current && !isMotionReduced() && fadeAway(view.current)), [view]);
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none', zIndex: 100 },
  hidden: { display: 'none' },
});
