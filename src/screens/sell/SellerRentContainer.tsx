import type { SellFilter } from './filterState';
import { SellerRentOrderList } from './SellerRentOrderList';
import { ShopReminder } from './ShopReminder';

interface SellerRentContainerProps {
  filter: SellFilter;
  isShown: boolean;
}

/** The page with what is rented out. It reminds of a closed shop by itself. */
export function SellerRentContainer({ filter, isShown }: SellerRentContainerProps) {
  return (
    <>
      <SellerRentOrderList filter={filter} isShown={isShown} />
      <ShopReminder isShown={isShown} />
    </>
  );
}
