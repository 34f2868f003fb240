import { useState } from 'react';
import { ProductSellList } from './ProductSellList';
import { SearchedTabs } from './SearchedTabs';

const states = [-1, 1, 2, 6];

/** Products in pre-sale, on sale, and being bought. */
export function ProductSellContainer({ isInFront }: { isInFront: boolean }) {
  const [text, setText] = useState('');
  return (
    <SearchedTabs
      scope="云汰换产物出售"
      text={text}
      onSearch={setText}
      tabs={['ob_all', 'pre_sell_replace_product', 'sell_replace_product', 'os_in_transaction']}
      page={(index, isChosen) => (
        <ProductSellList state={states[index]!} inputText={text} isInFront={isInFront && isChosen} />
      )}
    />
  );
}
