import { useState, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import RotateCcwSquare from 'lucide-react-native/icons/rotate-ccw-square';
import RotateCwSquare from 'lucide-react-native/icons/rotate-cw-square';
import X from 'lucide-react-native/icons/x';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { CommonABB4C7, CommonLightGrayColor, CommonWhite } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import { formateMSTime } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { WebFrame } from '@/platform/webview';
import type { Play } from './usePlay';

const messages = { busy: 'sy_toomanyinspect', lost: 'sy_neterrorpleatretry', over: 'sy_nomoreinspecttime' } as const;

interface CloudGameProps {
  play: Play;
  /** The address of the game; undefined until it is known. */
  address: string | undefined;
  title: string;
  isLandscape: boolean;
  onTurn: () => void;
  /** Called by the close button, and by the back button when the time is over. */
  onClose: () => void;
  /** Rendered at the right end of the landscape bar. */
  custom?: ReactNode;
}

/**
 * The cloud game with its controls, or a message when it isn't available. The frame keeps its position in the tree when the screen rotates,
 * since it would reload otherwise.
 */
export function CloudGameWebView({ play, address, title, isLandscape, onTurn, onClose, custom }: CloudGameProps) {
  const t = useTexts();
  const { width, height, insets } = useScreen();
  // A browser window may stay in portrait format, where the bar is too narrow for everything.
  const isNarrow = width < height;
  const [isLoaded, setLoaded] = useState(false);
  const { status } = play;
  const isOn = status === 'waiting' || status === 'playing';
  const titles = (
    <>
      <AppText bold colour={CommonWhite} numberOfLines={1}>
        {title}
      </AppText>
      <AppText size="small" colour={CommonABB4C7} style={tabularNums}>
        {`${t('play_time_left')}${formateMSTime(play.secondsLeft)}`}
      </AppText>
    </>
  );
  const close = <ClickImageView icon={X} label={t('close')} tintColor={CommonWhite} onPress={onClose} />;
  return (
    <View style={styles.all}>
      {!isLandscape && (
        <View style={styles.portrait}>
          <View style={styles.titles}>{titles}</View>
          <ClickImageView
            icon={RotateCwSquare}
            label={t('turn_to_landscape')}
            tintColor={CommonWhite}
            onPress={onTurn}
          />
          {close}
        </View>
      )}
      <View style={styles.all}>
        {isOn && !!address && (
          <WebFrame
            isGame
            address={address}
            title={t('title_game_watch')}
            onMessage={play.onMessage}
            onLoad={() => setLoaded(true)}
            onFailure={play.lose}
          />
        )}
        {isOn && !isLoaded && (
          <View style={styles.layer}>
            <ActivityIndicator color={CommonLightGrayColor} />
          </View>
        )}
        {!isOn && (
          <View style={styles.layer} accessibilityRole="alert">
            <AppText colour={CommonWhite} align="center">
              {t(messages[status])}
            </AppText>
            <Button title={t('sy_back')} height={36} onPress={onClose} style={styles.back} />
          </View>
        )}
      </View>
      {isLandscape && (
        <>
          <View
            style={[styles.landscape, { paddingLeft: insets.left + space.s, paddingRight: insets.right + space.l }]}
          >
            <ClickImageView icon={ArrowLeft} label={t('turn_to_portrait')} tintColor={CommonWhite} onPress={onTurn} />
            <View style={styles.landscapeTitles}>{titles}</View>
            {!isNarrow && <View style={styles.custom}>{custom}</View>}
          </View>
          {isNarrow && <View style={styles.below}>{custom}</View>}
          <View style={[styles.column, { left: insets.left + space.s }]}>
            {close}
            <ClickImageView
              icon={RotateCcwSquare}
              label={t('turn_to_portrait')}
              tintColor={CommonWhite}
              onPress={onTurn}
            />
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1, backgroundColor: '#000000' },
  portrait: { paddingLeft: space.l, paddingRight: 6, paddingVertical: 6, flexDirection: 'row', alignItems: 'center' },
  titles: { flex: 1, gap: 2 },
  layer: {
    position: 'absolute',
    inset: 0,
    padding: space.xl,
    gap: space.l,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000',
  },
  back: { minWidth: 80 },
  landscape: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    minHeight: 64,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    ...gradient('linear-gradient(180deg, rgba(0, 0, 0, 0.9), rgba(0, 0, 0, 0))'),
  },
  landscapeTitles: { maxWidth: 180, gap: 2 },
  custom: { flex: 1, alignItems: 'flex-end' },
  below: { padding: space.l },
  column: { position: 'absolute', top: 88, gap: space.m },
});
