import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { TickRow } from '@/components/forms/TickRow';
import { CommonSKUImg } from '@/components/goods/CommonSKUImg';
import { Dialog } from '@/components/overlays/Layer';
import { AppText } from '@/components/text/AppText';
import type { TradeUpMaterial } from '@/core/api/formulas';
import { checkDecimalInput } from '@/core/helpers/typing';
import { useTexts } from '@/core/i18n/texts';
import { useAction } from '@/core/net/queries';
import { space } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { entryName, entryPicture, wearText } from '@/trade/formulas/records';

const DECIMALS = 16;

interface EditWearDialogProps {
  material: TradeUpMaterial;
  /** Answers whether it was changed. */
  onChange: (wear: string, isForAll: boolean) => Promise<boolean>;
  onClose: () => void;
}

/** Changes the wear of a formula's material, or of all that are of its type. The server knows which wears it can have. */
export function EditWearDialog({ material, onChange, onClose }: EditWearDialogProps) {
  const t = useTexts();
  const [wear, setWear] = useState('');
  const [isForAll, setForAll] = useState(false);
  const { run: change, isBusy } = useAction(async () => {
    if (!(Number(wear) > 0 && Number(wear) < 1))
      return ToastUtil.showText(t('trade_up_wear_interval_new', { size: '0-1' }));
    if (await onChange(wear, isForAll)) onClose();
  });
  return (
    <Dialog onClose={isBusy ? undefined : onClose} label={t('trade_up_edit_wear')}>
      <View style={{ padding: space.xl, gap: space.m, alignItems: 'center' }}>
        <AppText size="title" bold align="center">
          {t('trade_up_edit_wear')}
        </AppText>
        <CommonSKUImg
          width={148}
          goodsPic={entryPicture(material)}
          propertyList={material.Property}
          wearAmount={wearText(material.WearValue)}
        />
        <AppText numberOfLines={2} align="center">
          {entryName(material)}
        </AppText>
        <TextField
          value={wear}
          onChangeText={(text) => setWear(checkDecimalInput(text, DECIMALS))}
          placeholder={t('trade_up_new_wear')}
          keyboardType="decimal-pad"
          returnKeyType="done"
          onSubmitEditing={() => void change()}
          style={{ alignSelf: 'stretch' }}
        />
        <View style={{ alignSelf: 'stretch' }}>
          <TickRow label={t('trade_up_wear_for_all')} isOn={isForAll} onChange={setForAll} />
        </View>
        <View style={{ alignSelf: 'stretch', flexDirection: 'row', gap: space.m }}>
          <Button title={t('cancel')} isMain={false} isDisabled={isBusy} onPress={onClose} style={{ flex: 1 }} />
          <Button title={t('sure')} isBusy={isBusy} onPress={() => void change()} style={{ flex: 1 }} />
        </View>
      </View>
    </Dialog>
  );
}
