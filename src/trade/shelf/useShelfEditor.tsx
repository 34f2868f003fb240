import { useState, type ReactNode } from 'react';
import type { ShelfPreference } from '@/core/api/shelving';
import { accMul } from '@/core/helpers/money';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useApiQuery } from '@/core/net/queries';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { explain } from '@/trade/links/explain';
import { getQueryRentClaimBaseConfig } from './api';
import { ClaimTypeDialog } from './ClaimTypeDialog';
import { describe, type LeaseLimits } from './edits';
import { GoodsDescriptionDialog } from './GoodsDescriptionDialog';
import { idOf, leastDeposit, ordinaryClaims, type ShelfItem } from './item';
import type { ShelfEditor } from './ItemSaleRentSelectView';
import { isDepositTooLow } from './pricing';
import type { ShelfRows } from './useShelfRows';

/** The number of the tip about free first days in sublets. */
const FREE_RENT = 23;

/** The handlers with which the rows of a listing form are edited, and the dialogs that they open. */
export function useShelfEditor(
  { rows, edit, setRows }: Pick<ShelfRows, 'rows' | 'edit' | 'setRows'>,
  { limits, preference }: { limits: LeaseLimits; preference: ShelfPreference },
): { editor: ShelfEditor; dialogs: ReactNode } {
  const page = usePage();
  const t = useTexts();
  const [claims, setClaims] = useState<ShelfItem>();
  const [described, setDescribed] = useState<ShelfItem>();
  const share = useApiQuery(getQueryRentClaimBaseConfig, undefined, { quiet: true }).data;
  const claimRate = share ? `${accMul(share.ClaimFreeWithDepositCompensation, 100)}%` : '--';

  const rowNow = (row: ShelfItem) => rows.find((each) => idOf(each) === idOf(row));
  const refuseLowDeposit = (row: ShelfItem) => {
    const now = rowNow(row);
    if (now?.RentDeposits && isDepositTooLow(now))
      ToastUtil.showText(t('kc_deposit_more_than_reference_price', { price: leastDeposit(now) }));
  };

  return {
    editor: {
      limits,
      preference,
      claimRate,
      edit,
      onClaims: setClaims,
      onDescribe: setDescribed,
      onFreeRentTip: () => void explain(page, FREE_RENT, t('free_rent_price')),
      onLeaveDeposit: refuseLowDeposit,
    },
    dialogs: (
      <>
        {claims && (
          <ClaimTypeDialog
            selected={rowNow(claims)?.ClaimType ?? ordinaryClaims}
            claimFreeWithDeposit={claimRate}
            onSelectClaims={(ClaimType) => {
              stored.set('SelectClaimType', ClaimType);
              edit(claims, () => ({ ClaimType }));
            }}
            onClose={() => setClaims(undefined)}
          />
        )}
        {described && (
          <GoodsDescriptionDialog
            text={rowNow(described)?.UserDescription ?? ''}
            isCanDescription={preference.IsCanDescription}
            others={rows.filter((row) => idOf(row) !== idOf(described)).map((row) => row.UserDescription)}
            onSure={(text, forAll) => {
              setRows((now) => describe(now, idOf(described), text, forAll, idOf));
              setDescribed(undefined);
            }}
            onClose={() => setDescribed(undefined)}
          />
        )}
      </>
    ),
  };
}
