import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View, type GestureResponderEvent, type ViewStyle } from 'react-native';
import CircleX from 'lucide-react-native/icons/circle-x';
import Svg, { Path } from 'react-native-svg';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { ModalContainer } from '@/components/overlays/Dialog';
import { Picture } from '@/components/images/Picture';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Common848B9E, CommonBlack, CommonWhite, useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { lockLandscape, lockPortrait } from '@/platform/orientation';
import { boundsOf, pathOf, STROKE_WIDTH, type Point, type Stroke } from './signature';

interface SignaturePadHandle {
  /** Switches to full screen and keeps the drawing. */
  changeScreen: () => void;
}

interface SignaturePadProps {
  /**
   * Called after each stroke with the drawing as a PNG data URL, without empty margins, and with `undefined` while there is none: from the
   * beginning of a stroke, and when it is cleared.
   */
  currentSignature?: (picture: string | undefined) => void;
  /** Called when a finger begins to draw, and when it leaves the pad. */
  onDrawing?: (isDrawing: boolean) => void;
  enterLandscape?: () => void;
  backToPortrait?: () => void;
  /** Called by the save button of the full screen, after the pad has left it. */
  saveSignature?: (picture: string) => void;
  ref?: Ref<SignaturePadHandle>;
}

/** Pixels per point of the picture. */
const SHARPNESS = 2;

const ink = {
  fill: 'none',
  stroke: CommonBlack,
  strokeWidth: STROKE_WIDTH,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

/** A pad for a handwritten signature, in the page or in full screen, for which phones switch to landscape. */
export function SignaturePadView({
  currentSignature,
  onDrawing,
  enterLandscape,
  backToPortrait,
  saveSignature,
  ref,
}: SignaturePadProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const [isFull, setFull] = useState(false);
  const [strokes, setStrokes] = useState<readonly Stroke[]>([]);
  const [current, setCurrent] = useState<Stroke>([]);
  const [picture, setPicture] = useState<string>();

  const empty = () => {
    setStrokes([]);
    setCurrent([]);
  };
  const report = (drawn: string | undefined) => {
    setPicture(drawn);
    currentSignature?.(drawn);
  };
  const clear = () => {
    empty();
    report(undefined);
  };
  const toggle = () => {
    clear();
    setFull(!isFull);
    (isFull ? backToPortrait : enterLandscape)?.();
  };
  const save = (signature: string) => {
    setFull(false);
    empty();
    saveSignature?.(signature);
  };
  useImperativeHandle(ref, () => ({ changeScreen: () => setFull(true) }));
  useEffect(() => {
    if (!isFull) return undefined;
    lockLandscape();
    return () => lockPortrait();
  }, [isFull]);

  const canvas = (
    <Canvas
      strokes={strokes}
      current={current}
      saved={strokes.length || current.length ? undefined : picture}
      onDraw={(stroke) => {
        setCurrent(stroke);
        report(undefined);
        onDrawing?.(true);
      }}
      onEnd={(stroke) => {
        onDrawing?.(false);
        setStrokes((now) => [...now, stroke]);
        setCurrent([]);
      }}
      onPicture={report}
    />
  );
  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <AppText size="large" bold style={styles.title}>
          {t('signature_title')}
        </AppText>
        <Touchable onPress={toggle}>
          <AppText tone="theme">{t('signature_full')}</AppText>
        </Touchable>
      </View>
      {!isFull && canvas}
      {(!!strokes.length || !!picture) && (
        <Touchable label={t('clear_input')} onPress={clear} style={styles.clear}>
          <CircleX size={20} color={colours.SubLightGrayTitleColor} />
        </Touchable>
      )}
      <ModalContainer
        visible={isFull}
        label={t('signature_title')}
        animationType="none"
        onClose={toggle}
        contentStyle={[
          styles.full,
          {
            paddingTop: insets.top,
            paddingBottom: insets.bottom,
            paddingLeft: insets.left + 20,
            paddingRight: insets.right + 20,
            backgroundColor: colours.ItemBackGroundColor,
          },
        ]}
      >
        <View style={styles.header}>
          <AppText size="small" tone="light" style={styles.title}>
            {t('signature_tip')}
          </AppText>
          <Touchable onPress={toggle}>
            <AppText tone="theme">{t('signature_leave_full')}</AppText>
          </Touchable>
        </View>
        {canvas}
        <View style={styles.foot}>
          <Button title={t('signature_again')} isMain={false} height={36} onPress={clear} style={styles.button} />
          <Button
            title={t('sy_save')}
            height={36}
            isDisabled={!picture}
            onPress={() => picture && save(picture)}
            style={styles.button}
          />
        </View>
      </ModalContainer>
    </View>
  );
}

interface CanvasProps {
  strokes: readonly Stroke[];
  current: Stroke;
  /** The signature from the full screen. Shown until the next stroke. */
  saved: string | undefined;
  onDraw: (stroke: Stroke) => void;
  onEnd: (stroke: Stroke) => void;
  onPicture: (picture: string) => void;
}

function Canvas({ strokes, current, saved, onDraw, onEnd, onPicture }: CanvasProps) {
  const colours = useColours();
  const t = useTexts();
  const image = useRef<Svg>(null);
  /** The finger that draws, and the distance between the page's and the canvas's coordinates. */
  const finger = useRef({ id: '', x: 0, y: 0 });
  /** The current stroke. Several touch events can come before the next render. */
  const points = useRef<Stroke>([]);
  const bounds = boundsOf(strokes.length ? strokes : [[{ x: 0, y: 0 }]]);

  const isLatest = useEffectEvent((drawn: readonly Stroke[]) => drawn === strokes && !current.length);
  const render = useEffectEvent(() => {
    const size = { width: bounds.width * SHARPNESS, height: bounds.height * SHARPNESS };
    image.current?.toDataURL((data) => {
      if (isLatest(strokes)) onPicture(`data:image/png;base64,${data.replace(/\s/g, '')}`);
    }, size);
  });
  useEffect(() => {
    if (!strokes.length) return undefined;
    // Phones mount the new strokes only after the task that has rendered them.
    const timer = setTimeout(() => render());
    return () => clearTimeout(timer);
  }, [strokes]);

  const pointOf = ({ nativeEvent }: GestureResponderEvent): Point | undefined => {
    const { id, x, y } = finger.current;
    const touch = [...nativeEvent.touches, ...nativeEvent.changedTouches].find(({ identifier }) => identifier === id);
    return touch && { x: touch.pageX - x, y: touch.pageY - y };
  };
  const start = ({ nativeEvent }: GestureResponderEvent) => {
    const { identifier, pageX, pageY, locationX, locationY } = nativeEvent;
    finger.current = { id: identifier, x: pageX - locationX, y: pageY - locationY };
    onDraw((points.current = [{ x: locationX, y: locationY }]));
    // Otherwise Android gives the finger to the page as soon as that could scroll.
    return true;
  };
  const move = (event: GestureResponderEvent) => {
    const point = pointOf(event);
    if (point) onDraw((points.current = [...points.current, point]));
  };
  const end = () => {
    if (points.current.length) onEnd(points.current);
    points.current = [];
  };

  return (
    <View style={styles.canvas}>
      {/*
        Rendered for `toDataURL` only, cropped to the drawing. The sheet covers it. With each stroke it is a new view: for that one, Android
        waits until it has been drawn.
      */}
      <Svg
        key={strokes.length}
        ref={image}
        width={bounds.width}
        height={bounds.height}
        viewBox={`${bounds.x} ${bounds.y} ${bounds.width} ${bounds.height}`}
        style={styles.image}
      >
        {strokes.map((stroke, index) => (
          <Path key={index} d={pathOf(stroke)} {...ink} />
        ))}
      </Svg>
      <View
        aria-label={t('signature_title')}
        role="img"
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderGrant={start}
        onResponderMove={move}
        onResponderRelease={end}
        onResponderTerminate={end}
        style={[styles.sheet, { borderColor: colours.SubLightGrayTitleColor }]}
      >
        {/* Touches have to hit the sheet itself: their coordinates are relative to what they hit. */}
        <View style={styles.drawing}>
          {saved ? (
            <Picture address={saved} width={240} height={120} />
          ) : (
            !strokes.length &&
            !current.length && (
              <AppText size="hero" colour={Common848B9E} selectable={false}>
                {t('signature_area')}
              </AppText>
            )
          )}
          <Svg width="100%" height="100%" style={StyleSheet.absoluteFill}>
            {[...strokes, current].map((stroke, index) => (
              <Path key={index} d={pathOf(stroke)} {...ink} />
            ))}
          </Svg>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { height: 248 },
  full: { flex: 1 },
  header: { height: 50, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  canvas: { flex: 1, overflow: 'hidden' },
  image: { position: 'absolute' },
  sheet: {
    ...StyleSheet.absoluteFill,
    borderWidth: 1,
    borderStyle: 'dashed',
    backgroundColor: CommonWhite,
    // A browser would scroll the page with the finger that signs.
    ...({ touchAction: 'none' } as ViewStyle),
  },
  drawing: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  clear: { position: 'absolute', top: 50 + space.s, right: space.s },
  foot: { height: 65, gap: space.m, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  button: { width: 88 },
});
