import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { DropDown } from './DropDown';
import { sortsOf, stockStates, type StockSort } from './filters';

interface StockStatusPopProps {
  /** The selected game. For CS2, there is a hint about items in their cool-down. */
  game: string;
  /** The selected state; -1 for all. */
  status: number;
  onChange: (status: number) => void;
}

/** The menu that filters the inventory by trade state. */
export function StockStatusPop({ game, status, onChange }: StockStatusPopProps) {
  const t = useTexts();
  return (
    <DropDown
      choices={stockStates}
      titleOf={({ title }) => t(title)}
      noteOf={({ value }) => (game === CS2 && value === 2 ? t('cooling_no_fee') : undefined)}
      selected={stockStates.find(({ value }) => value === status) ?? stockStates[0]!}
      onChange={({ value }) => onChange(value)}
    />
  );
}

interface StockSortPopProps {
  game: string;
  sort: StockSort;
  onChange: (sort: StockSort) => void;
}

/** The menu that sorts the inventory. */
export function StockSortPop({ game, sort, onChange }: StockSortPopProps) {
  const t = useTexts();
  const sorts = sortsOf(game);
  return (
    <DropDown
      // Remounts the menu, since a notification may select another game with other sorts while it is open.
      key={game}
      choices={sorts}
      titleOf={({ title }) => t(title)}
      selected={
        sorts.find(({ SortKey, SortType }) => SortKey === sort.SortKey && SortType === sort.SortType) ?? sorts[0]!
      }
      order={sort.SortType === 1 ? 2 : sort.SortType === 0 ? 1 : 0}
      onChange={({ SortKey, SortType }) => onChange({ SortKey, SortType })}
    />
  );
}
