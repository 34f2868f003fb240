import type { Texts } from '@/core/i18n/texts';

export const privateTexts = {
  title_private_transactions: ['私密交易', 'Private sale'],
  os_private_listing: ['私密上架', 'List privately'],
  much_num_private_shelf_title: ['{{num}}件饰品已私密上架', 'Listed privately: {{num}}'],
  much_num_private_shelf_content: [
    '您可以在「出售-私密」中查看这些饰品，并将分享口令发送给买家。',
    'You find them on the Sell tab under “Private”, each with its share code for the buyer.',
  ],
} satisfies Texts;
