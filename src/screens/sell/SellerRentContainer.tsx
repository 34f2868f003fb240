import type { SellFilter } from './filterState';
import { SellerRentOrderList } from './SellerRentOrderList';
import { ShopReminder } from './ShopReminder';

interface SellerRentContainerProps {
  filter: SellFilter;
  isShown: boolean;
}

/** The page of rented-out items. It has its own reminder of a closed shop. */
export function SellerRentContainer({ filter, isShown }: SellerRentContainerProps) {
  return (
    <>
      <SellerRentOrderList filter={filter} isShown={isShown} />
      <ShopReminder isShown={isShown} />
    </>
  );
}
