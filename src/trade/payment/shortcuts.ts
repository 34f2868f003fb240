import { callApi } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { removeHtmlTags } from '@/core/helpers/html';
import { isPositive } from '@/core/helpers/money';
import { tryAgain } from '@/core/net/queries';
import { getGame } from '@/core/account/selectedGame';
import { loadMissingSteamAccounts } from '@/core/account/steam';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { getFraudWarning } from '@/core/api/payments';
import type { OpenPage } from '@/core/navigation/page';
import { nextMoment } from '@/core/navigation/sending';
import { CashDeskType, type Payable } from './payable';
import { isBeingPaid } from './openPayments';

/** The payments that fraudsters typically ask for. Their items end up in a Steam account. */
const checkedTypes: readonly number[] = [CashDeskType.buy, CashDeskType.counterOffer, CashDeskType.buyPackage];

/**
 * Only existing orders and penalties can have an amount of 0, for example after a voucher. Otherwise, 0 means that the
 * price hasn't loaded.
 */
const hasAmount = (payment: Payable): payment is Payable & { money: string | number } =>
  payment.orderIds?.length || payment.type === CashDeskType.penalty
    ? !isEmpty(payment.money)
    : isPositive(payment.money);

/**
 * Opens the cash desk. Purchases need a default receiving account, and may need a fraud warning first. Run it in a
 * `useAction`: if one of its requests fails, the cash desk doesn't open.
 */
export async function getGotoCashDesk(page: OpenPage, payment: Payable): Promise<void> {
  if (isBeingPaid(payment)) return ToastUtil.showText(t('payment_running'));
  if (!hasAmount(payment)) {
    ToastUtil.showText(t('amount_unknown'));
    return tryAgain();
  }
  const from = { opener: page.key, entry: nextMoment() };
  if (!checkedTypes.includes(payment.type)) return page.navigate('/CashDeskView', { ...payment, ...from });
  if (isEmpty(payment.receiver)) await loadMissingSteamAccounts();
  const receiver = isEmpty(payment.receiver) ? stored.get('RECEIVEGOODSSTEAMINFO') : payment.receiver;
  if (!receiver || isEmpty(receiver)) return ToastUtil.showText(t('no_receiving_account'));
  const warning = await callApi(getFraudWarning, {
    Amount: payment.money,
    SteamId: receiver.SteamId,
    GameId: getGame(),
  });
  const totalParams = { ...payment, ...from, receiver };
  if (warning?.IsTips)
    return page.push('/AntiFraudTipModal', { totalParams, tip: removeHtmlTags(warning.TipDes) || undefined });
  return page.navigate('/CashDeskView', totalParams);
}
