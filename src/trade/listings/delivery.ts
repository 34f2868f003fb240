import { isEmpty } from '@/core/helpers/checks';
import { accMul, toMoney } from '@/core/helpers/money';

type Figure = number | string | null | undefined;

/** Servers write "暂无" or "-" where there is no figure. */
const isFigure = (figure: Figure): figure is number | string => !isEmpty(figure) && !isNaN(Number(figure));

/** The share of deliveries that succeeded, in per cent; `undefined` without a figure. */
export const deliveryRate = (rate: Figure): string | undefined =>
  isFigure(rate) ? toMoney(accMul(rate, 100), 0) : undefined;

/** How long a delivery takes, in whole minutes; `undefined` without a figure. */
export const deliveryMinutes = (minutes: Figure): string | undefined =>
  isFigure(minutes) ? String(Math.ceil(Number(minutes))) : undefined;
