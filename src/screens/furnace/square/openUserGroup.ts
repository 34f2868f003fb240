import { t } from '@/core/i18n/texts';
import type { OpenPage } from '@/core/navigation/page';
import { UserGroup, UserGroupPage } from '@/core/settings';
import { ToastUtil } from '@/core/ToastUtil';
import { openGroup, openGroupPage } from '@/platform/groups';

/** Opens the user group in its app, or as a web page after telling the user. */
export async function openUserGroup(page: OpenPage): Promise<void> {
  const opening = await openGroup(UserGroup);
  if (opening === 'opened') return;
  if (!UserGroupPage) return ToastUtil.showText(t('group_unavailable'));
  const message = t(opening === 'failed' ? 'group_not_opened' : 'group_no_app');
  if (await page.ask({ title: t('group_tip'), message })) await openGroupPage(UserGroupPage);
}
