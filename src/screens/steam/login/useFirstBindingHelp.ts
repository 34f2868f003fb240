import { useEffect, useEffectEvent } from 'react';
import { getArticleByNumber } from '@/core/api/help';
import { getSteamAccounts } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';

const ARTICLE = 128;

/** Explains Steam's page to users who haven't bound a Steam account yet. */
export function useFirstBindingHelp(isBinding: boolean): void {
  const page = usePage();
  const t = useTexts();
  const accounts = useApiQuery(getSteamAccounts, undefined, { when: isBinding, quiet: true, empty: [] });
  const isFirst = !!accounts.data && accounts.data.every(({ IsHide }) => IsHide);
  const help = useApiQuery(getArticleByNumber, { contentNo: ARTICLE, isAppUsed: true }, { when: isFirst, quiet: true });
  const htmlString = help.data?.Content;
  const explain = useEffectEvent(() => void page.tell({ title: t('wenxintishi'), htmlString }));
  const isKnown = !!htmlString;
  useEffect(() => {
    if (isKnown) explain();
  }, [isKnown]);
}
