import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { DropDown } from './DropDown';
import { sortsOf, stockStates, type StockSort } from './filters';

interface StockStatusPopProps {
  /** CS2 has a hint about items in their cool-down. */
  game: string;
  /** -1: all. */
  status: number;
  onChange: (status: number) => void;
}

/** Filters the inventory by trade state. */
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

/** Sorts the inventory. */
export function StockSortPop({ game, sort, onChange }: StockSortPopProps) {
  const t = useTexts();
  const sorts = sortsOf(game);
  return (
    <DropDown
      // A push notice may select another game while the menu is open, which has other sorts.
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
