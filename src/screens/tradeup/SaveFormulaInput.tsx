import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from '@/components/overlays/Dialog';
import { ToastUtil } from '@/core/ToastUtil';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { useAction } from '@/core/net/actions';
import { space } from '@/core/theme/design';

const LONGEST = 50;

/**
 * Asks for the name of a formula. It stays open until the formula is saved, so that the name isn't lost after an error.
 */
export default function SaveFormulaInput() {
  const { name = '', saveFormula } = useParams('/SaveFormulaInput');
  const page = usePage();
  const t = useTexts();
  const [text, setText] = useState(name);
  /** After a lost response, shows the user's own formulas: saving again could create a second one. */
  const showOwn = () => page.replace('/TradeUPContainer', { selectIndex: 1 });
  const { run: save, isBusy } = useAction(async () => {
    if (!text.trim()) return ToastUtil.showText(t('please_input_formula_dec'));
    if (await saveFormula(text.trim(), showOwn)) page.close();
  });
  return (
    <Dialog isInScreen onClose={page.close} title={t('save_formula')} style={{ padding: space.xl, gap: space.l }}>
      <TextField
        value={text}
        onChangeText={setText}
        placeholder={t('input_formula_description')}
        maxLength={LONGEST}
        returnKeyType="done"
        onSubmitEditing={() => void save()}
        autoFocus
      />
      <View style={{ flexDirection: 'row', gap: space.m }}>
        <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
        <Button title={t('sure')} isBusy={isBusy} onPress={() => void save()} style={{ flex: 1 }} />
      </View>
    </Dialog>
  );
}
