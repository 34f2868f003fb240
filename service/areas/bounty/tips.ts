import { tips } from '../shell/tips';

Object.assign(tips, {
  46: [
    '<p>创建悬赏时，需一次性支付材料费与赏金。打手完成汰换并交付后，两者一并支付给打手。</p><p>不取回产物时，产物由打手保留，其价值从打手的押金中支付给您。</p><p>24小时内无人接单，将自动取消并全额退款。</p>',
    '<p>You pay the material fee and the bounty together. The worker gets both once the trade-up is done and the item has arrived.</p><p>If you don’t take the item, the worker keeps it, and pays you its price from the deposit.</p><p>If nobody takes the bounty within 24 hours, it ends, and you get everything back.</p>',
  ],
  47: [
    '<p>押金等于模拟产物的最高价值，用于保障雇主的产物。交付完成后全额退回，并与材料费、赏金一起到账。</p><p>雇主不取回产物时，产物归您所有，其价值从押金中扣除。</p><p>雇主确认后，请在12小时内完成令牌确认，逾期将按产物价值扣除押金。</p>',
    '<p>The deposit is the price of the dearest possible outcome. You get it back with the material fee and the bounty once the item has been delivered.</p><p>If the employer doesn’t take the item, it is yours, and its price is taken off the deposit.</p><p>After the employer’s confirmation, confirm the trade offer on Steam within 12 hours. Otherwise the item’s price is taken off the deposit.</p>',
  ],
} satisfies typeof tips);
