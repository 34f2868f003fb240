import { getTip } from '@/core/api/tips';
import { answer, refuse } from './dispatch';
import { say } from './records';
import type { Name } from './world/terms';

/** Explanations, by the number that a screen asks for. An area adds its own. */
export const tips: Record<number, Name> = {
  28: [
    '<p><strong>你有一笔租赁订单已逾期未归还。</strong></p><p>请尽快归还饰品。逾期期间每天按三倍租金计费，押金扣完后将进入索赔，并影响你的租赁信用。</p>',
    '<p><strong>You have a rented item that is overdue.</strong></p><p>Please return it soon. Each further day costs three times the rent. Once the deposit is used up, its owner can make a claim, and your standing as a renter suffers.</p>',
  ],
};

answer(getTip, ({ tipType }, visit) => {
  const tip = tips[Number(tipType)];
  return tip ? { tipContent: say(tip, visit), IsEnabled: true } : refuse(3002, '暂无提示');
});
