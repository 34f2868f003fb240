import type { Page } from '@/core/contract';

/** Notes when a page's rows came: their countdowns start there, whenever they are scrolled into view. */
export async function withArrival<Row extends { since?: number }>(page: Page<Row>): Promise<Page<Row>> {
  const since = Date.now();
  return { ...page, PageResult: (page.PageResult ?? []).map((row) => ({ ...row, since })) };
}
