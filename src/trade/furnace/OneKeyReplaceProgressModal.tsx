import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import Clock from 'lucide-react-native/icons/clock-alert';
import CloudDownload from 'lucide-react-native/icons/cloud-download';
import Package from 'lucide-react-native/icons/package-check';
import Server from 'lucide-react-native/icons/server';
import Smartphone from 'lucide-react-native/icons/smartphone';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Unplug from 'lucide-react-native/icons/unplug';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { ToastUtil } from '@/core/ToastUtil';
import { nativeDriver, space } from '@/core/theme/design';
import { TradeUpFlag } from './flags';

type Stage = 'connecting' | 'tradingUp' | 'syncing' | 'done' | 'late' | Exclude<TradeUpFlag, TradeUpFlag.done>;

/** Read the handle from its ref at the tap: browsers clear the refs of a covered screen, but the handle still works. */
export interface OneKeyReplaceHandle {
  /** Opens the dialog when the request is sent. */
  showModal: () => void;
  hideModal: () => void;
  /**
   * Shows the result from the response. -1: there was no response, so the trade-up may have happened. Any other unknown
   * flag counts as "not possible now".
   */
  upDataType: (flag: number, message?: string) => void;
}

interface OneKeyReplaceProgressModalProps {
  ref: Ref<OneKeyReplaceHandle>;
  /** Sends the request again. */
  retryRefresh: () => void;
  /**
   * Called once the trade-up is done or, with `flag` 1, when the user wants to see the result. The dialog closes
   * afterwards.
   */
  refreshFurnaceInfo: (message: string) => Promise<void> | void;
  flag?: 1;
  closeModal?: () => void;
}

const STEP = 2000;
/** How long the user has to wait for a response before they can close the dialog, in milliseconds. */
const PATIENCE = 60_000;

const running = {
  connecting: { from: Smartphone, to: Server, text: 'one_key_connecting' },
  tradingUp: { from: Boxes, to: Sparkles, text: 'one_key_trading_up' },
  syncing: { from: CloudDownload, to: Package, text: 'one_key_syncing' },
} as const;
const isRunning = (stage: Stage): stage is keyof typeof running => stage in running;

/** The buttons that close the dialog, by the keys of their titles. The last one is the main button. */
type Choice = 'close' | 'got_it' | 'try_again' | 'one_key_play_yourself' | 'one_key_view_result';

const ended = {
  done: { icon: CircleCheck, colour: '#35A853', text: 'one_key_done', buttons: ['close', 'one_key_view_result'] },
  late: { icon: Clock, colour: '#F08E17', text: 'one_key_late', buttons: ['got_it'] },
  [TradeUpFlag.noConnection]: {
    icon: Unplug,
    colour: '#E6432D',
    text: 'one_key_no_connection',
    buttons: ['one_key_play_yourself', 'try_again'],
  },
  [TradeUpFlag.notNow]: {
    icon: CircleAlert,
    colour: '#F08E17',
    text: 'one_key_not_now',
    buttons: ['try_again', 'close'],
  },
  [TradeUpFlag.neverPlayed]: {
    icon: CircleAlert,
    colour: '#F08E17',
    text: 'one_key_never_played',
    buttons: ['got_it'],
  },
} satisfies Record<
  Exclude<Stage, keyof typeof running>,
  { icon: typeof Boxes; colour: string; text: TextKey; buttons: Choice[] }
>;

const DOTS = [0, 1, 2, 3, 4];

/** An animation of something that moves from one place to another. */
function Journey({ from: From, to: To }: { from: typeof Boxes; to: typeof Boxes }) {
  const colours = useColours();
  const [progress] = useState(() => new Animated.Value(0));
  useLayoutEffect(() => {
    const loop = Animated.loop(
      Animated.timing(progress, { toValue: 1, duration: 1300, easing: Easing.linear, ...nativeDriver }),
    );
    loop.start();
    return () => loop.stop();
  }, [progress]);
  return (
    <View style={styles.journey}>
      <From size={40} strokeWidth={1.4} color={colours.ThemeColor} />
      {DOTS.map((dot) => {
        const peak = (dot + 1) / (DOTS.length + 1);
        return (
          <Animated.View
            key={dot}
            style={[
              styles.dot,
              {
                backgroundColor: colours.ThemeColor,
                opacity: progress.interpolate({
                  inputRange: [0, Math.max(peak - 0.16, 0.001), peak, Math.min(peak + 0.16, 0.999), 1],
                  outputRange: [0.2, 0.2, 1, 0.2, 0.2],
                }),
              },
            ]}
          />
        );
      })}
      <To size={40} strokeWidth={1.4} color={colours.ThemeColor} />
    </View>
  );
}

/**
 * Shows the progress of a trade-up that the server makes in the game. The opener sends the request and passes the
 * response to this dialog.
 */
export function OneKeyReplaceProgressModal({
  ref,
  retryRefresh,
  refreshFurnaceInfo,
  flag,
  closeModal,
}: OneKeyReplaceProgressModalProps) {
  const colours = useColours();
  const t = useTexts();
  const [stage, setStage] = useState<Stage>();
  const message = useRef('');
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  const stop = () => timers.current.splice(0).forEach(clearTimeout);
  const later = (delay: number, act: () => void) => void timers.current.push(setTimeout(act, delay));
  useEffect(() => {
    const all = timers.current;
    return () => all.forEach(clearTimeout);
  }, []);

  const hide = () => {
    stop();
    setStage(undefined);
  };
  const restart = () => {
    stop();
    setStage('connecting');
  };
  useImperativeHandle(ref, () => ({
    showModal: () => {
      restart();
      later(PATIENCE, () => setStage('late'));
    },
    hideModal: hide,
    upDataType: (answer, text = '') => {
      restart();
      message.current = text;
      if (answer === -1) {
        // The dialog says the same in more detail.
        ToastUtil.hideText(t('may_have_gone_through'));
        return setStage('late');
      }
      if (answer !== TradeUpFlag.done) {
        const isKnown = answer === TradeUpFlag.noConnection || answer === TradeUpFlag.neverPlayed;
        return later(STEP, () => setStage(isKnown ? answer : TradeUpFlag.notNow));
      }
      later(STEP, () => setStage('tradingUp'));
      later(2 * STEP, () => setStage('syncing'));
      later(3 * STEP, () => {
        if (flag === 1) setStage('done');
        else void Promise.resolve(refreshFurnaceInfo(text)).finally(hide);
      });
    },
  }));

  if (stage === undefined) return null;
  const press = (button: Choice) => {
    if (button === 'try_again') return retryRefresh();
    if (button === 'one_key_view_result') void refreshFurnaceInfo(message.current);
    hide();
    if (button === 'close' || button === 'got_it') closeModal?.();
  };
  const buttons = isRunning(stage) ? [] : ended[stage].buttons;
  const end = isRunning(stage) ? undefined : ended[stage];
  const text = t(isRunning(stage) ? running[stage].text : ended[stage].text);
  return (
    <Dialog
      maskClosable={false}
      onClose={end && (() => press('close'))}
      title={t('one_key_trade_up')}
      style={{
        padding: space.xl,
        gap: space.m,
        ...gradient('linear-gradient(180deg, rgba(0, 182, 255, 0.17), rgba(0, 182, 255, 0) 40%)'),
      }}
    >
      <View style={styles.picture}>
        {isRunning(stage) && <Journey key={stage} {...running[stage]} />}
        {end && <end.icon size={56} strokeWidth={1.4} color={end.colour} />}
      </View>
      <AppText align="center" colour={colours.MainTitleColor} accessibilityLiveRegion="polite" style={styles.text}>
        {text}
      </AppText>
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map((button, at) => (
            <Button
              key={button}
              title={t(button)}
              isMain={at === buttons.length - 1}
              onPress={() => press(button)}
              style={{ flex: 1 }}
            />
          ))}
        </View>
      )}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  picture: { height: 100, alignItems: 'center', justifyContent: 'center' },
  journey: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  dot: { width: 7, height: 7, borderRadius: 4 },
  text: { lineHeight: 20, minHeight: 40 },
  buttons: { flexDirection: 'row', gap: space.m },
});
