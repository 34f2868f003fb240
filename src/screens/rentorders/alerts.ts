import type { TextKey } from '@/core/i18n/texts';
import type { OrderButton } from '@/trade/orders/buttons';

/** The actions of the dialogs' buttons. */
export type LeaseActionName =
  'cancel' | 'remind' | 'renewAfterAll' | 'buyAfterAll' | 'buyForFree' | 'buyOut' | 'checkTradable' | 'giveBack';

interface LeaseAlert {
  title?: TextKey;
  message?: TextKey;
  note?: TextKey;
  sure: TextKey;
  cancel?: TextKey;
  /** The action of each button, besides closing the alert. */
  does?: LeaseActionName;
  otherwise?: LeaseActionName;
  showsClose?: true;
}

/** The questions on the page of a lease. */
const leaseAlerts = {
  cancel: {
    title: 'co_cancel_order',
    message: 'co_cancel_order_tip',
    cancel: 'co_cancel_order_cruel',
    otherwise: 'cancel',
    sure: 'co_reminder_order',
    does: 'remind',
    showsClose: true,
  },
  cancelCoolingDown: {
    message: 'ob_cancel_order_tip',
    cancel: 'co_cancel_order',
    otherwise: 'cancel',
    sure: 'order_wait_patiently',
  },
  remind: {
    title: 'co_reminder_order',
    message: 'co_reminder_order_tip',
    note: 'co_reminder_order_acction',
    cancel: 'cancel',
    sure: 'co_reminder_order',
    does: 'remind',
  },
  buyForFree: { title: 'ob_buyout_tip', cancel: 'cancel', otherwise: 'buyOut', sure: 'sure', does: 'buyForFree' },
  buyForFreeOnCredit: {
    title: 'ob_buyout_tip',
    message: 'order_pay_from_acount_tip',
    cancel: 'cancel',
    otherwise: 'buyOut',
    sure: 'sure',
    does: 'buyForFree',
  },
  renewReturning: {
    title: 'renewal_of_lease',
    message: 'order_cancel_price_rerent',
    cancel: 'cancel',
    sure: 'renewal_of_lease',
    does: 'renewAfterAll',
  },
  buyReturning: {
    title: 'os_buyout',
    message: 'order_cancel_price_buy_out',
    cancel: 'cancel',
    sure: 'os_buyout',
    does: 'buyAfterAll',
  },
} satisfies Record<string, LeaseAlert>;

/** The alerts above, and the questions that have a dialog of their own. */
export type LeaseQuestion = keyof typeof leaseAlerts | 'buyOut' | 'bought' | 'goBack' | 'goBackSure' | 'breach';

/** The buttons that open each question. */
const askedBy: Partial<Record<LeaseQuestion, readonly OrderButton[]>> = {
  cancel: ['cancelOrder'],
  cancelCoolingDown: ['cancelOrder'],
  remind: ['reminder'],
  // The renewal dialog can also offer the buy-out.
  buyOut: ['buyout', 'rent'],
  buyForFree: ['buyout', 'rent'],
  buyForFreeOnCredit: ['buyout', 'rent'],
  buyReturning: ['buyout'],
  renewReturning: ['rent'],
  goBack: ['giveBack'],
  goBackSure: ['giveBack'],
  breach: ['breachPay'],
};

/** Whether the lease has moved on, so that the question no longer applies. */
export const isOutdated = (question: LeaseQuestion, buttons: readonly OrderButton[]): boolean =>
  askedBy[question]?.every((name) => !buttons.includes(name)) ?? false;

export const alertOf = (question: LeaseQuestion): LeaseAlert | undefined =>
  (leaseAlerts as Partial<Record<LeaseQuestion, LeaseAlert>>)[question];
