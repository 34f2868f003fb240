import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormPage } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { AppText } from '@/components/text/AppText';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { updateApiKey } from '../api';
import { SteamTips } from './SteamTips';

/** The form for Steam's web API key, which the user copies from Steam's page. */
export default function SteamKeySet() {
  const { apiKey = '', urlValue, steamID } = useParams('/SteamKeySet') ?? {};
  const colours = useColours();
  const page = usePage();
  const t = useTexts();
  const [typed, setTyped] = useState(apiKey);
  const saving = useAction(async () => {
    if (!typed) return ToastUtil.showText(t('mine_steam_no_publick_key_tip'));
    await callApi(updateApiKey, { apiKey: typed, ...(steamID && { steamID }) });
    ToastUtil.showText(t('mine_save_success'));
    page.close();
  });
  return (
    <FormPage>
      <View style={[styles.card, { backgroundColor: colours.ItemBackGroundColor }]}>
        <View style={styles.line}>
          <AppText size={15} style={styles.grow}>
            API Key
          </AppText>
          <Button
            title={t('mine_steam_get_publick_key')}
            isMain={false}
            height={32}
            onPress={() => page.navigate('/BindSteamView', { urlValue, steamId: steamID })}
          />
        </View>
        <TextField
          value={typed}
          onChangeText={setTyped}
          label="API Key"
          placeholder={t('mine_steam_set_public_ket_placeholder')}
          secureTextEntry
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
        />
      </View>
      <Button title={t('sy_save')} isBusy={saving.isBusy} onPress={() => void saving.run()} />
      <SteamTips type={2} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.l, gap: space.m, borderRadius: corner.l },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  grow: { flex: 1 },
});
