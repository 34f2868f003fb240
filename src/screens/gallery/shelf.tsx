import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { queryStock } from '@/core/api/stock';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useApiQuery } from '@/core/net/queries';
import { useIsSignedIn } from '@/core/login/session';
import { countItems } from '@/trade/shelf/item';
import { saleAndRentRules } from '@/trade/shelf/merging';
import { updateShelfData } from '@/trade/shelf/prepare';
import { bondOf, getShelfTotalPrice } from '@/trade/shelf/pricing';
import { ShelfItemCell } from '@/trade/shelf/ShelfItemCell';
import { saleTerms, ShelvingBottomBar } from '@/trade/shelf/ShelvingBottomBar';
import { SureOrnamentShelfView } from '@/trade/shelf/SureOrnamentShelfView';
import { useShelfEditor } from '@/trade/shelf/useShelfEditor';
import { useShelfRows, type PreparedRows } from '@/trade/shelf/useShelfRows';
import { usualLimits } from '@/trade/shelf/useShelfSource';
import { YinhuaTipView } from '@/trade/shelf/YinhuaTipView';
import { useStockOwner } from '@/trade/stock/useStockOwner';
import { Sample } from './Sample';
import type { Section } from './sections';

const preference = { IsCanDescription: true };
const band = { MinimumDiscount: 0.7, MaximumMultiple: 1.5 };

function Rows({ start }: { start: PreparedRows }) {
  const shelf = useShelfRows(start, { rules: saleAndRentRules, isEdit: false, preference });
  const { rows, edit, remove } = shelf;
  const { editor, dialogs } = useShelfEditor(shelf, { limits: usualLimits, preference });
  const [isAgreed, setAgreed] = useState(false);
  const [open, setOpen] = useState<'prices' | 'stickers'>();
  const close = () => setOpen(undefined);
  const bond = { ratio: 10, of: (price: string) => bondOf(price, 10), onTip: () => undefined };
  return (
    <>
      <Sample name="ShelfItemCell, also in a pre-sale" isBare>
        {rows.map((row, index) => (
          <ShelfItemCell
            key={row.AssetId}
            row={row}
            editor={index ? { ...editor, bond } : editor}
            isMerged={false}
            isEdit={false}
            isFirst={false}
            onStyle={(_row, TreadeStyleId) => edit(row, () => ({ TreadeStyleId }))}
            onDelete={remove}
          />
        ))}
      </Sample>
      <Sample name="ShelvingBottomBar" isBare>
        <ShelvingBottomBar
          agreements={[saleTerms]}
          isChecked={isAgreed}
          onToggleAgree={() => setAgreed(!isAgreed)}
          total={{ label: '¥', amount: getShelfTotalPrice(rows) }}
          itemCount={countItems(rows)}
          onPressOneClick={() => undefined}
          onPressAvailable={() => setOpen('prices')}
        />
      </Sample>
      <Sample name="YinhuaTipView">
        <Button title="YinhuaTipView" isMain={false} onPress={() => setOpen('stickers')} />
      </Sample>
      {dialogs}
      {open === 'prices' && <SureOrnamentShelfView data={rows} band={band} closeClick={close} sureClick={close} />}
      {open === 'stickers' && <YinhuaTipView closeClick={close} sureClick={close} />}
    </>
  );
}

/** The components of the screens for selling. */
function Shelf() {
  const owner = useStockOwner();
  const isSignedIn = useIsSignedIn();
  const query = { AssetStatus: 1, SortType: -1, SortKey: -1, ShowType: '0', PageIndex: 1, PageSize: 40 } as const;
  const { data } = useApiQuery(queryStock, { ...owner!, ...query }, { when: isSignedIn && !!owner, quiet: true });
  const rows = updateShelfData((data?.PageResult ?? []).filter(({ SupportRent }) => SupportRent).slice(0, 2), {}, []);
  const start = useFirstKnown(rows.length ? { rows, isMerged: false } : undefined);
  return start ? <Rows start={start} /> : null;
}

export const shelfSections: Section[] = [{ title: 'Putting items on sale', draw: Shelf }];
