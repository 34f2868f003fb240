import { isEmpty } from '@/core/helpers/checks';
import { accMul, toMoney } from '@/core/helpers/money';

type Figure = number | string | null | undefined;

/** Whether there is a figure. Servers send "暂无" or "-" if there is none. */
const isFigure = (figure: Figure): figure is number | string => !isEmpty(figure) && !isNaN(Number(figure));

/** The percentage of successful deliveries; `undefined` without a figure. */
export const deliveryRate = (rate: Figure): string | undefined =>
  isFigure(rate) ? toMoney(accMul(rate, 100), 0) : undefined;

/** The average delivery time in whole minutes; `undefined` without a figure. */
export const deliveryMinutes = (minutes: Figure): string | undefined =>
  isFigure(minutes) ? String(Math.ceil(Number(minutes))) : undefined;
