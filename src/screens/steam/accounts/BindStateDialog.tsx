import { Dialog } from '@/components/overlays/Dialog';
import { RotationAnimation } from '@/components/states/RotationAnimation';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface BindStateDialogProps {
  /** What is being done; `undefined` hides the dialog. */
  message: string | undefined;
  closeClick: () => void;
}

/** Shows how far the platform is with an account. It goes on when the dialog is closed. */
export function BindStateDialog({ message, closeClick }: BindStateDialogProps) {
  const t = useTexts();
  if (message === undefined) return null;
  return (
    <Dialog label={t('sb_in_progress')} onClose={closeClick} style={{ width: 260, padding: space.xl, gap: space.l }}>
      <AppText size="large" bold align="center" accessibilityRole="header">
        {t('sb_in_progress')}
      </AppText>
      <RotationAnimation />
      {/* One line high while there is no message, so that the card keeps its size. */}
      <AppText tone="sub" align="center" accessibilityLiveRegion="polite" style={{ minHeight: 20, lineHeight: 20 }}>
        {message}
      </AppText>
    </Dialog>
  );
}
