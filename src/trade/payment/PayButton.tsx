import { Button, type ButtonProps } from '@/components/buttons/Button';
import { useTexts } from '@/core/i18n/texts';
import { useIsBeingPaid, type Purpose } from './openPayments';

interface PayButtonProps extends ButtonProps {
  /** What the payment is for, as in the cash desk's parameters: its ids or `alias`, or otherwise its `type`. */
  purpose: Purpose;
}

/** Opens the cash desk for something that exists. While a payment for it is pending, it shows that instead. */
export function PayButton({ purpose, ...button }: PayButtonProps) {
  const t = useTexts();
  return useIsBeingPaid(purpose) ? (
    <Button {...button} title={t('pay_confirming')} isDisabled />
  ) : (
    <Button {...button} />
  );
}
