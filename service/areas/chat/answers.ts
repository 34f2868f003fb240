import { withdrawalTakes as takes } from '@service/articles/promises';
import type { Name } from '@service/world/terms';

/** What the robot knows. It finds an answer by the words of a question. */
interface Answer {
  question: Name;
  words: RegExp;
  answer: Name;
  /** HTML. */
  isRich?: true;
}

export const answers: readonly Answer[] = [
  {
    question: ['买家付款后多久能收到饰品？', 'How soon do I get an item that I’ve paid for?'],
    words: /收到|发货|报价|deliver|soon|receive/i,
    answer: [
      '卖家发送报价后，请在 Steam 手机令牌中确认。12 小时内未发货，款项自动退回余额。',
      'Once the seller has sent the offer, accept it in Steam. If nothing is sent within 12 hours, your money returns to your balance.',
    ],
  },
  {
    question: ['提现多久到账？', 'How long does a withdrawal take?'],
    words: /提现|到账|withdraw/i,
    answer: [
      `<p><b>提现时间</b></p><p>${takes[0]}，可在提现记录中查看进度。</p>`,
      `<p><b>Withdrawals</b></p><p>${takes[1]}. The records show how it is getting on.</p>`,
    ],
    isRich: true,
  },
  {
    question: ['如何绑定 Steam 账号？', 'How do I add my Steam account?'],
    words: /绑定|steam|account|add/i,
    answer: [
      '请打开“我的 › 绑定Steam账号”，登录后设置交易链接。请勿把密码告诉任何人 [/smile]',
      'Open “Me › Link Steam”. Log in there, and set your trade link. Never tell anybody your password [/smile]',
    ],
  },
  {
    question: ['订单可以取消吗？', 'Can I cancel an order?'],
    words: /取消|退款|cancel|refund/i,
    answer: [
      '未付款的订单可以直接取消。已付款的订单，卖家超时未发货后自动退款。',
      'You can cancel an order until you pay. After that you get your money back if the seller doesn’t deliver in time.',
    ],
  },
];

export const greeting: Name = ['您好，猜您想问', 'Hello! You may want to know'];

export const noAnswer: Name = [
  '抱歉，我没有理解您的问题。您可以换个说法，或点击“转人工”。',
  'Sorry, I didn’t understand that. Try other words, or tap “Talk to a person”.',
];

export const seen: Name = ['收到您的图片，请再描述一下问题。', 'Thanks for the picture. What is it about?'];

/** Words that ask for a human agent. */
export const wantsAgent = /人工|person|human/i;

export const transferring: Name = ['正在为您转接人工客服', 'We’re looking for somebody who can help you'];

export const businessTypes: readonly { id: string; name: Name }[] = [
  { id: '1', name: ['交易与订单', 'Trades and orders'] },
  { id: '2', name: ['充值与提现', 'Money'] },
  { id: '3', name: ['账号与安全', 'Account and security'] },
];

export const agents: readonly Name[] = [
  ['小雨', 'Xiaoyu'],
  ['阿川', 'Achuan'],
];

/** An agent's answers, one after the other. */
export const agentSays: readonly Name[] = [
  ['好的，请把订单号发给我，我马上为您查询。', 'Sure. Please send me the order’s number, and I’ll look into it.'],
  ['已经查到了，正在为您处理，请稍等 [/ok_hand]', 'I’ve found it. I’m on it, just a moment [/ok_hand]'],
  ['已经处理好了，请刷新后查看。还有什么可以帮您？', 'It’s done. Please reload and have a look. Anything else?'],
  ['感谢您的耐心 [/thanks_kf]', 'Thanks for your patience [/thanks_kf]'],
];

export const agentGreets: Name = ['您好，请问有什么可以帮您？[/smile]', 'Hello! How can I help you? [/smile]'];

export const goodbye: Name = ['本次会话已结束，感谢您的咨询', 'This chat has ended. Thank you!'];
