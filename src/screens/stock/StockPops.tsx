import { MenuButton } from '@/components/buttons/MenuButton';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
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
  const selected = Math.max(
    0,
    stockStates.findIndex(({ value }) => value === status),
  );
  return (
    <MenuButton
      title={t(stockStates[selected]!.title)}
      isOn={selected > 0}
      choices={stockStates.map(({ title, value }) => ({
        title: t(title),
        note: game === CS2 && value === 2 ? t('cooling_no_fee') : undefined,
      }))}
      selected={selected}
      onChoose={(index) => onChange(stockStates[index]!.value)}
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
  const selected = Math.max(
    0,
    sorts.findIndex(({ SortKey, SortType }) => SortKey === sort.SortKey && SortType === sort.SortType),
  );
  const { title, SortType } = sorts[selected]!;
  return (
    <MenuButton
      title={t(title)}
      order={SortType === 1 ? 2 : SortType === 0 ? 1 : 0}
      choices={sorts.map((each) => t(each.title))}
      selected={selected}
      onChoose={(index) => onChange({ SortKey: sorts[index]!.SortKey, SortType: sorts[index]!.SortType })}
    />
  );
}
