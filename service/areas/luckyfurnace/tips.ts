import { tips } from '../shell/tips';

Object.assign(tips, {
  31: [
    '<p>您将新开一炉幸运合炉。放入第一件材料后，其他用户即可加入。</p><p>集齐十件材料后自动汰换，其中一位参与者获得产物。</p>',
    '<p>You are about to open a lucky furnace. Once your first item is in, others can join.</p><p>With ten items it trades up automatically, and one of those who took part gets what comes out.</p>',
  ],
  32: [
    '<p>您在幸运合炉中获得的饰品由平台保管，交易冷却结束后自动发送至您的Steam账号。</p><p>在此之前，可将其再次用作合炉材料。</p>',
    '<p>We keep what you win in lucky furnaces, and send it to your Steam account when its trade cool-down is over.</p><p>Until then you can put it into another furnace.</p>',
  ],
  34: [
    '<p>该炉刚刚已满，无法加入此饰品，是否新开一炉？</p>',
    '<p>This furnace has just filled up and can’t take the item. Open a new one?</p>',
  ],
} satisfies typeof tips);
