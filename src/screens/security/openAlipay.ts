import { Linking } from 'react-native';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';

/**
 * Opens a link in the Alipay app. Returns false if it can't be opened. Ask the server for the result once the user is
 * back.
 */
export async function openAlipay(link: string | null, title: string): Promise<boolean> {
  if (!link) return false;
  if (isOutsidePage(link)) {
    await askOutsidePage(link, title);
    return true;
  }
  try {
    // There is no `canOpenURL` before: phones deny every scheme that `app.config.ts` doesn't list.
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}
