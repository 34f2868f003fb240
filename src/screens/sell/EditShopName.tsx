import { useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { isNumericOrAlpha } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { editResponse } from '@/core/net/queries';
import { ToastUtil } from '@/core/ToastUtil';
import { getShop, setShopName } from './api';

export interface EditShopNameParams {
  /** The current name, which may be empty. */
  name?: string;
}

const LONGEST = 10;

export default function EditShopName() {
  const t = useTexts();
  const page = usePage();
  const [ShopName, setName] = useState(useParams('/EditShopName')?.name ?? '');
  const save = useAction(async () => {
    if (!ShopName) return ToastUtil.showText(t('ss_input_shop_name_please'));
    if (isNumericOrAlpha(ShopName)) return ToastUtil.showText(t('change_name_error_tip'));
    let said = '';
    // The server's message may say that the name has to be reviewed first.
    await callApi(setShopName, { ShopName }, { onMessage: (text) => void (said = text) });
    editResponse(getShop, undefined, (now) => ({ ...now, ShopName }));
    ToastUtil.showText(said || t('mine_save_success'));
    return page.close();
  });
  return (
    <FormPage>
      <TextField
        value={ShopName}
        onChangeText={(typed) => setName(typed.trim())}
        placeholder={t('ss_input_shop_name')}
        maxLength={LONGEST}
        showsCount
        returnKeyType="done"
        onSubmitEditing={() => void save.run()}
      />
      <AppText size="small" tone="light" style={{ lineHeight: 18 }}>
        {t('ss_edit_shop_name_rule')}
      </AppText>
      <Button title={t('commit')} isBusy={save.isBusy} onPress={() => void save.run()} />
    </FormPage>
  );
}
