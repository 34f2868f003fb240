import { isPaymentKey, stored } from '@/core/store';
import { resumePayments } from '@/trade/payment/followPayments';

/** The system ends the app. Its next run finds the payments in the store. */
export function startAgain(): void {
  jest.clearAllTimers();
  for (const key of stored.keys().filter(isPaymentKey)) {
    stored.set(`${key}again`, stored.get(key)!);
    stored.remove(key);
  }
  resumePayments();
}
