import { SearchButton } from '@/components/buttons/SearchButton';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';

interface TradeUpListSearchProps {
  text: string;
  /** Gets the new text, or an empty one when it is cleared. */
  onSearch: (text: string) => void;
  /** Furnaces are searched by owner, and have a search history of their own. */
  isForFurnaces?: boolean;
}

/** The parameters of "/TradeUpSearch". */
export type TradeUpSearchParams = TradeUpListSearchProps;

/** The search of lists about trade-ups, on a page of its own. */
export function TradeUpListSearch({ text, onSearch, isForFurnaces }: TradeUpListSearchProps) {
  const t = useTexts();
  return (
    <SearchButton
      text={text}
      placeholder={t(isForFurnaces ? 'furnace_search_placeholder' : 'sy_input_key')}
      onPress={() => Router.push('/TradeUpSearch', { text, onSearch, isForFurnaces })}
      onClear={() => onSearch('')}
    />
  );
}
