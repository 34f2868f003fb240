import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { Button } from '@/components/buttons/Button';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import type { SteamAccountSettings } from '@/core/api/steam';
import { pause } from '@/core/helpers/pause';
import { callApi } from '@/core/net/callApi';
import { showFailure } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { checkSteamEscrow, oneKeySet } from '../api';
import { advance, isOver, noProgress, type Progress } from './oneKeyProgress';
import { inventoryText, isSetUp } from './rules';

interface OneKeySetProps {
  steamID: string;
  sureClick: () => void;
  /** Also called when the settings couldn't be made. */
  cancelClick: () => void;
}

type Result = SteamAccountSettings & { isHeld: boolean };

const TICK = 200;
const isSet = (value: string | null | undefined): TextKey => (value ? 'mine_api_key_seted' : 'mine_not_set');

const rowsOf = (result: Result | undefined): [label: TextKey, value: TextKey | undefined, isBad?: boolean][] => [
  ['public_steam_stock', result && inventoryText(result)],
  ['set_steam_trade_link', result && isSet(result.TradeLink)],
  ['input_api_key', result && isSet(result.Apikey)],
  ['steam_account_state', result && (result.IsTradable ? 'can_trade' : 'no_trade'), result && !result.IsTradable],
  ['pending_state_testing', result && (result.isHeld ? 'have_pending' : 'no_pending'), result?.isHeld],
];

/**
 * Shows some progress, then sends the request. Stops if `onProgress` returns false, which means that the dialog has
 * closed.
 */
async function makeSettings(steamId: string, onProgress: (now: Progress) => boolean): Promise<Result | undefined> {
  for (let now = noProgress; !isOver(now);) {
    await pause(TICK);
    now = advance(now);
    if (!onProgress(now)) return undefined;
  }
  const settings = await callApi(oneKeySet, { steamId });
  const escrow = await callApi(checkSteamEscrow, { steamId });
  return { ...settings, isHeld: (escrow?.EscrowTime ?? 0) > 0 };
}

/** Has the platform make an account's trade settings, and shows the result. */
export function SteamAccountOneKeySet({ steamID, sureClick, cancelClick }: OneKeySetProps) {
  const colours = useColours();
  const t = useTexts();
  const [progress, setProgress] = useState(noProgress);
  const [result, setResult] = useState<Result>();

  const failed = useEffectEvent((error: unknown) => {
    showFailure(error);
    cancelClick();
  });
  useEffect(() => {
    let isGone = false;
    makeSettings(steamID, (now) => !isGone && (setProgress(now), true)).then(
      (made) => isGone || setResult(made),
      (error: unknown) => isGone || failed(error),
    );
    return () => void (isGone = true);
  }, [steamID]);

  const title = t(!result ? 'in_process' : isSetUp(result) ? 'setting_success' : 'setting_incomplete');
  const Sign = result && isSetUp(result) ? CircleCheck : CircleAlert;
  return (
    <Dialog label={title} onClose={cancelClick} maskClosable={false} style={{ padding: space.xl }}>
      <View style={styles.sign}>
        {result ? (
          <Sign size={36} color={isSetUp(result) ? colours.PublicityColor : colours.RemarkColor} />
        ) : (
          <ActivityIndicator size="large" color={colours.ThemeColor} />
        )}
      </View>
      <AppText size="title" bold align="center" accessibilityRole="header">
        {title}
      </AppText>
      <AppText size="small" tone="light" align="center" style={styles.note}>
        {t(result ? 'can_edit_inaccount_manage' : 'in_process_need_time')}
      </AppText>
      {rowsOf(result).map(([label, value, isBad], index) => (
        <View key={label} style={styles.row}>
          <AppText numberOfLines={1} style={styles.label}>
            {t(label)}
          </AppText>
          <AppText tone={isBad ? 'danger' : 'theme'} style={tabularNums}>
            {value ? t(value) : `${progress.rows[index]}%`}
          </AppText>
        </View>
      ))}
      <View style={styles.buttons}>
        <Button title={t('cancel')} isMain={false} onPress={cancelClick} style={styles.button} />
        <Button title={t('sure')} isDisabled={!result} onPress={sureClick} style={styles.button} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  sign: { height: 40, marginBottom: space.m, alignItems: 'center', justifyContent: 'center' },
  note: { marginTop: space.xs, marginBottom: space.m, lineHeight: 18 },
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: space.m },
  label: { flex: 1 },
  buttons: { marginTop: space.l, flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
