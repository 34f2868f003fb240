import { Linking } from 'react-native';
import { askOutsidePage, isOutsidePage } from '@/core/navigation/outsidePages';

/** Opens a link in the Alipay app. Returns false when it can't be opened. Whoever comes back from there has to ask the server what has happened. */
export async function openAlipay(link: string | null, title: string): Promise<boolean> {
  if (!link) return false;
  if (isOutsidePage(link)) {
    await askOutsidePage(link, title);
    return true;
  }
  try {
    // Asked before, phones deny every scheme that `app.config.ts` doesn't name.
    await Linking.openURL(link);
    return true;
  } catch {
    return false;
  }
}
