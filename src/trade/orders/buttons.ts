import type { TextKey } from '@/core/i18n/texts';

interface ButtonLook {
  text: TextKey;
  isOutlined?: true;
  isLabel?: true;
  /** The button opens the cash desk. */
  pays?: true;
}

/** The buttons of an order's page, from left to right. Outlined ones are less important. */
const table = {
  studentPay: { text: 'or_no_deposit', pays: true },
  breachPay: { text: 'or_pay_breach', pays: true },
  depositsPay: { text: 'order_alipay_free_deposit', pays: true },
  pay: { text: 'os_pay_now', pays: true },
  cancelOrder: { text: 'co_cancel_order', isOutlined: true },
  reminder: { text: 'co_reminder_order', isOutlined: true },
  showFinalAmount: { text: 'sale_pay_final_amount', pays: true },
  yijia: { text: 'order_yi_jia', isOutlined: true },
  cancelPrice: { text: 'os_cancel_counter_offer', isOutlined: true },
  rent: { text: 'renewal_of_lease', isOutlined: true, pays: true },
  buyout: { text: 'os_buyout', isOutlined: true, pays: true },
  giveBack: { text: 'os_back' },
  giveBackEarly: { text: 'ob_early_return' },
  sendPrice: { text: 'os_send_offer' },
  reSendPrice: { text: 'os_resend_offer' },
  makeSure: { text: 'os_token_confirmation' },
  addPrice: { text: 'order_add_price', pays: true },
  refuse: { text: 'co_refuse', isOutlined: true },
  agree: { text: 'co_agree' },
  showResell: { text: 'resell', isOutlined: true },
  acceptPrice: { text: 'os_receive_offer' },
  showCancelResell: { text: 'resell_cancel', isOutlined: true },
  /** A label that says that the buyer pays later. It has no action. */
  showPaying: { text: 'ob_use_frist_paying', isLabel: true },
  showBuyerContracts: { text: 'waite_sign_sure' },
  report: { text: 'report_saller_reback', isOutlined: true },
} satisfies Record<string, ButtonLook>;

export type OrderButton = keyof typeof table;

export const orderButtons: Record<OrderButton, ButtonLook> = table;

const all = Object.keys(table) as OrderButton[];

/** Sorts the buttons into their display order. */
export const inOrder = (buttons: readonly OrderButton[]): OrderButton[] => all.filter((name) => buttons.includes(name));
