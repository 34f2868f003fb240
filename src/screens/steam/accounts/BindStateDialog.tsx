import { Dialog } from '@/components/overlays/Dialog';
import { RotationAnimation } from '@/components/states/RotationAnimation';
import { AppText } from '@/components/text/AppText';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';

interface BindStateDialogProps {
  /** The current step; `undefined` hides the dialog. */
  message: string | undefined;
  closeClick: () => void;
}

/** Shows the platform's progress in binding an account. Closing the dialog doesn't stop it. */
export function BindStateDialog({ message, closeClick }: BindStateDialogProps) {
  const t = useTexts();
  if (message === undefined) return null;
  return (
    <Dialog label={t('sb_in_progress')} onClose={closeClick} style={{ width: 260, padding: space.xl, gap: space.l }}>
      <AppText size="large" bold align="center" accessibilityRole="header">
        {t('sb_in_progress')}
      </AppText>
      <RotationAnimation />
      {/* Keeps the height of one line while there is no message, so that the card doesn't resize. */}
      <AppText tone="sub" align="center" accessibilityLiveRegion="polite" style={{ minHeight: 20, lineHeight: 20 }}>
        {message}
      </AppText>
    </Dialog>
  );
}
