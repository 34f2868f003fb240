import { StyleSheet, View } from 'react-native';
import SearchX from 'lucide-react-native/icons/search-x';
import { Button } from '@/components/buttons/Button';
import { gradient } from '@/components/layout/GradientView';
import { Dialog } from '@/components/overlays/Dialog';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';

interface ProgressProps {
  /** The progress from 0 to 1. */
  progress?: number;
  height: number;
  barColor: string;
  /** The colour of the full bar. Until then, the bar is a gradient that ends in this colour. */
  fillColor: string;
}

const FADE = gradient('linear-gradient(90deg, rgba(85, 118, 252, 0), rgba(85, 118, 252, 1))');

/** The progress of the search for a trade-up. */
export function FurnaceProgressBar({ progress = 0.5, height, barColor, fillColor }: ProgressProps) {
  const round = { height, borderRadius: height / 2 };
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(progress * 100)}
      style={[round, { marginVertical: 10, overflow: 'hidden', backgroundColor: barColor }]}
    >
      {progress <= 1 && (
        <View
          style={[round, { width: `${progress * 100}%` }, progress === 1 ? { backgroundColor: fillColor } : FADE]}
        />
      )}
    </View>
  );
}

interface FailProps {
  visible: boolean;
  /** The reason. */
  title: string;
  /** Lets the user compare their trade-ups with the furnace. */
  cancelClick?: () => void;
  /** Searches again. */
  sureClick?: () => void;
  isBusy?: boolean;
  closeModal?: () => void;
}

/** Shown when the owner's trade-up wasn't found. The parent hides the dialog. */
export function FurnaceFailTipModal({ visible, title, cancelClick, sureClick, isBusy, closeModal }: FailProps) {
  const t = useTexts();
  const colours = useColours();
  if (!visible) return null;
  return (
    <Dialog
      maskClosable={false}
      onClose={closeModal}
      label={t('furnace_verification_fail')}
      header={<SheetHeader title={t('furnace_verification_fail')} onClose={() => closeModal?.()} />}
    >
      <View style={styles.content}>
        <SearchX size={40} strokeWidth={1.5} color={CommonE6432D} />
        <AppText size={15} align="center" colour={colours.MainTitleColor} style={{ lineHeight: 22 }}>
          {title}
        </AppText>
        <View style={styles.buttons}>
          <Button title={t('bt_self_check')} isMain={false} onPress={cancelClick} style={styles.button} />
          <Button title={t('furnace_verify_again')} isBusy={isBusy} onPress={sureClick} style={styles.button} />
        </View>
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: space.xl, paddingBottom: space.xl, gap: space.l, alignItems: 'center' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: space.m },
  button: { flex: 1, paddingHorizontal: space.s },
});
