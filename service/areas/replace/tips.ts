import { tips } from '../shell/tips';

Object.assign(tips, {
  29: [
    '<p>云汰换获得的产物由平台保管。您可以将其预售、供应求购，或收回至您的Steam账号。</p><p>冷却期内的产物可先预售，冷却结束后自动出售。</p>',
    '<p>We keep what comes out of your cloud trade-ups. Put it on pre-sale, supply a purchase request with it, or withdraw it to Steam.</p><p>An item in pre-sale goes on sale automatically when its trade cool-down is over.</p>',
  ],
} satisfies typeof tips);
