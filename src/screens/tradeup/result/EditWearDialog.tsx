import { useState } from 'react';
import { TickRow } from '@/components/forms/TickRow';
import type { TradeUpMaterial } from '@/core/api/formulas';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { entryName, entryPicture, wearText } from '@/trade/formulas/records';
import { WearDialog } from '../WearDialog';

interface EditWearDialogProps {
  material: TradeUpMaterial;
  /** Resolves to whether the wear was changed. */
  onChange: (wear: string, isForAll: boolean) => Promise<boolean>;
  onClose: () => void;
}

/** Edits the wear of one material, or of all materials of its type. The server checks the range. */
export function EditWearDialog({ material, onChange, onClose }: EditWearDialogProps) {
  const t = useTexts();
  const [isForAll, setForAll] = useState(false);
  const change = async (wear: string) => {
    if (!(Number(wear) > 0 && Number(wear) < 1))
      return ToastUtil.showText(t('trade_up_wear_interval_new', { size: '0-1' }));
    if (await onChange(wear, isForAll)) onClose();
  };
  return (
    <WearDialog
      title={t('trade_up_edit_wear')}
      name={entryName(material)}
      picture={{
        goodsPic: entryPicture(material),
        propertyList: material.Property,
        wearAmount: wearText(material.WearValue),
      }}
      placeholder={t('trade_up_new_wear')}
      onSure={change}
      onClose={onClose}
    >
      <TickRow label={t('trade_up_wear_for_all')} isOn={isForAll} onChange={setForAll} />
    </WearDialog>
  );
}
