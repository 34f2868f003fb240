import { getTip } from '@/core/api/tips';
import { serve, refuse } from '@service/core/dispatch';
import { say } from '@service/records/records';
import type { Name } from '@service/world/terms';

/** Explanations by `tipType`. An area adds its own. */
export const tips: Record<number, Name> = {
  18: [
    '<p><strong>创建熔炉须知</strong></p><p>1. 熔炉由多人共同提供材料，集齐后进行汰换。</p><p>2. 创建者需缴纳押金，汰换完成后退还。</p>',
    '<p><strong>About furnaces</strong></p><p>1. Several people provide the materials of a furnace. Once it is full, they are traded up.</p><p>2. Whoever opens it leaves a deposit, and gets it back after the trade-up.</p>',
  ],
  24: [
    '0CD出租：租期内可将饰品转租给他人，无需等待Steam交易冷却。转租期间租金归您所有，租期结束后由平台归还给出租方。',
    'Rented without cool-down: during your lease you may sublet the item without waiting for Steam. You keep the rent, and the platform returns the item to its owner at the end.',
  ],
  28: [
    '<p><strong>您有一笔租赁订单已违约。</strong></p><p>饰品逾期未归还，押金已赔付给出租方。请支付违约金，否则会影响您的租赁信用。</p>',
    '<p><strong>You never returned a rented item.</strong></p><p>Its owner has got the deposit. Please pay the penalty: until then, your standing as a renter suffers.</p>',
  ],
  37: [
    '<p><strong>预售须知</strong></p><p>1. 预售饰品处于Steam交易冷却期，冷却结束后由卖家发货。</p><p>2. 冷却期间取消订单，定金将赔付给卖家。</p><p>3. 卖家未按时发货，其保证金将赔付给您。</p>',
    '<p><strong>About pre-sales</strong></p><p>1. The item is still in Steam’s trade cool-down. Its seller delivers when that is over.</p><p>2. If you cancel before, the deposit goes to the seller.</p><p>3. If the seller doesn’t deliver in time, their bond goes to you.</p>',
  ],
  38: [
    '<p>应付金额为饰品售价，已包含定金。</p><p>冷却结束并确认收货后，款项结算给卖家。</p>',
    '<p>You pay the price of the item. The deposit is part of it.</p><p>The seller gets the money when the cool-down is over and you have received the item.</p>',
  ],
};

serve(getTip, ({ tipType }, visit) => {
  const tip = tips[Number(tipType)];
  return tip ? { tipContent: say(tip, visit), IsEnabled: true } : refuse(3002, '暂无提示');
});
