import { getTips } from '@/core/account/verification';
import type { OpenPage } from '@/core/navigation/page';
import { withLoading } from './withLoading';

/** Shows one of the server's explanations, by its number. */
export const explain = (page: OpenPage, tipType: number, title: string): Promise<boolean> =>
  withLoading(async () => {
    const { tipContent } = await getTips(tipType);
    if (tipContent) void page.tell({ title, htmlString: tipContent });
  });
