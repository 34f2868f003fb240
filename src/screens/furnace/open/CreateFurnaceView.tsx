import { useState } from 'react';
import { CS2 } from '@/core/account/selectedGame';
import { useEntered } from '@/core/navigation/leaving';
import { useParams } from '@/core/navigation/router';
import { useApiQuery } from '@/core/net/queries';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { getFurnaceVoucherConfig } from '@/trade/furnace/api';
import { PublishState } from '@/trade/furnace/records';
import { TermsForm } from '@/trade/furnace/TermsForm';
import { getFurnaceFormula } from './api';
import { termsOf, type FurnaceForm } from './form';
import { TermsFields } from './TermsFields';
import { useOpening } from './useOpening';

const [DEPOSIT_TIP, HELP] = [17, 107];

/** Opens a new furnace from a formula. */
export default function CreateFurnaceView() {
  const { formulaID, openRate, tepmPublishState, des } = useParams('/CreateFurnaceView');
  const formula = useApiQuery(getFurnaceFormula, { FormulaID: formulaID, GameId: CS2 }, { fresh: true });
  // Loads together with the formula, since its line would otherwise appear later and push the form down.
  const voucher = useApiQuery(getFurnaceVoucherConfig, undefined, { quiet: true }).data;
  const [first] = useState<FurnaceForm>(() => ({
    title: des ?? '',
    openRate: String(openRate ?? ''),
    publishState: String(tepmPublishState || PublishState.open),
    isFreeAfterLoss: true,
  }));
  const [form, setForm] = useState(first);
  // Title and fee are edited in dialogs, and the text fields that would mark the page as edited unmount with them.
  useEntered(form !== first);
  const [receiver, setReceiver] = useReceiver();
  const opening = useOpening(formula.data, () => termsOf(formulaID, form, receiver));
  return (
    <>
      <TermsForm
        formula={formula}
        type={1}
        depositTip={DEPOSIT_TIP}
        help={HELP}
        onCreate={opening.create}
        isBusy={opening.isBusy}
      >
        <TermsFields
          form={form}
          onChange={setForm}
          receiver={receiver}
          onReceiver={setReceiver}
          hasVoucher={!!voucher?.EnableFurnaceRegisterVoucher}
          materials={formula.data?.IsNoWear ? formula.data.AllMaterialPrice : undefined}
        />
      </TermsForm>
    </>
  );
}
