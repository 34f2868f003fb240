import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/forms/TextField';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { sameId } from '@/core/helpers/sameId';
import { useAction } from '@/core/net/actions';
import { callApi } from '@/core/net/callApi';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { clearBr } from '@/core/helpers/typing';
import { addSavedFilter, getSavedFilters } from '@/core/api/filters';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';

const LONGEST = 16;

/** Asks for the name of a filter and saves it. The dialog closes only after a success, so that a failure doesn't lose the typed name. */
export default function SaveMyFillterSelectTip() {
  const { name, dataParam, saved: before, sureAddMyFiller } = useParams('/SaveMyFillterSelectTip');
  const page = usePage();
  const t = useTexts();
  const [typed, setTyped] = useState('');
  const save = useAction(async () => {
    const Name = typed || name;
    const isSaved = async () => {
      const saved = await callApi(getSavedFilters, { filterSource: dataParam.Type }, { quiet: true });
      return before && saved?.some((filter) => filter.Name === Name && !before.some(({ ID }) => sameId(ID, filter.ID)));
    };
    await callApi(addSavedFilter, { ...dataParam, Name }, { ifUnanswered: page.close, hasArrived: isSaved });
    page.close();
    sureAddMyFiller?.();
  });

  return (
    <Dialog isInScreen title={t('kc_save_my_fillter')} onClose={page.close} style={{ padding: space.xl, gap: space.m }}>
      <AppText size="small" tone="sub">
        {t('kc_fillter_style_name')}
      </AppText>
      <TextField
        value={typed}
        onChangeText={(text) => setTyped(clearBr(text))}
        placeholder={name}
        label={t('kc_fillter_style_name')}
        multiline
        autoFocus
        showsCount
        maxLength={LONGEST}
        style={{ height: 88 }}
      />
      <View style={{ flexDirection: 'row', gap: 10, marginTop: space.xs }}>
        <Button title={t('cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
        <Button title={t('sure')} isBusy={save.isBusy} onPress={() => void save.run()} style={{ flex: 1 }} />
      </View>
    </Dialog>
  );
}
