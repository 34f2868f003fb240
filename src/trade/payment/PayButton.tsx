import { Button, type ButtonProps } from '@/components/buttons/Button';
import { useTexts } from '@/core/i18n/texts';
import { useIsBeingPaid, type Purpose } from './openPayments';

interface PayButtonProps extends ButtonProps {
  /** What it pays for, as the cash desk gets it: its ids or `alias`, or else its `type`. */
  purpose: Purpose;
}

/** Opens the cash desk for something that exists. While its money may be on its way, it says so instead. */
export function PayButton({ purpose, ...button }: PayButtonProps) {
  const t = useTexts();
  return useIsBeingPaid(purpose) ? (
    <Button {...button} title={t('pay_confirming')} isDisabled />
  ) : (
    <Button {...button} />
  );
}
