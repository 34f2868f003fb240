import { SearchButton } from '@/components/buttons/SearchButton';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';

interface TradeUpListSearchProps {
  text: string;
  /** Called with the new text; empty after the search was cleared. */
  onSearch: (text: string) => void;
  /** Searches furnaces by owner, with a search history of their own. */
  isForFurnaces?: boolean;
}

/** The parameters of "/TradeUpSearch". */
export type TradeUpSearchParams = TradeUpListSearchProps;

/** The search field of lists about trade-ups. It opens a page of its own. */
export function TradeUpListSearch({ text, onSearch, isForFurnaces }: TradeUpListSearchProps) {
  const page = usePage();
  const t = useTexts();
  return (
    <SearchButton
      text={text}
      placeholder={t(isForFurnaces ? 'furnace_search_placeholder' : 'sy_input_key')}
      onPress={() => page.push('/TradeUpSearch', { text, onSearch, isForFurnaces })}
      onClear={() => onSearch('')}
    />
  );
}
