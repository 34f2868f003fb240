import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { space } from '@/core/theme/design';

/** Explains the seller's bond in a pre-sale. Render it while it is open. */
export function CashPledgeTipDialog({ onClose }: { onClose: () => void }) {
  const t = useTexts();
  return (
    <Dialog label={t('earnest_money_what')} onClose={onClose} style={{ padding: space.xl, gap: space.xl }}>
      <AppText style={{ lineHeight: 22 }}>{t('cash_pledge_agreement_tip')}</AppText>
      <Button title={t('got_it')} onPress={onClose} />
    </Dialog>
  );
}
