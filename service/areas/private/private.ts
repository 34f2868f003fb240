import { tips } from '../shell/tips';

// What sellers are told about private listings.
tips[8] = [
  '<p><strong>私密出售说明</strong></p><p>1. 私密出售的饰品不会出现在市场中，买家只能通过分享口令购买。</p><p>2. 请勿将口令发给陌生人：任何拿到口令的人都可以购买。</p><p>3. 交易流程与发货时限与普通出售相同。</p>',
  '<p><strong>About private sales</strong></p><p>1. The market doesn’t show these items. Buyers find them by their share code alone.</p><p>2. Whoever has the code can buy, so give it only to people you know.</p><p>3. Payment and delivery are the same as in any other sale.</p>',
];
