import { useState } from 'react';
import { useIsDark } from '@/core/theme/colours';
import { getLanguage } from '@/core/i18n/texts';

/**
 * Adds the app's language and theme to the address of a page of ours, which would follow the browser's otherwise. What the address says of
 * them already, it keeps. An open page stays as it is: it would load again.
 */
export function usePageLook(): (address: string) => string {
  const isDark = useIsDark();
  const [look] = useState({ language: getLanguage() === 'zh' ? 2 : 1, theme: isDark ? 'dark' : 'light' });
  return (address) => {
    const [page = '', ...place] = address.split(/(?=#)/);
    const added = Object.entries(look)
      .filter(([name]) => !new RegExp(`[?&]${name}=`).test(page))
      .map((each) => each.join('='));
    const query = added.length ? `${page.includes('?') ? '&' : '?'}${added.join('&')}` : '';
    return [page, query, ...place].join('');
  };
}
