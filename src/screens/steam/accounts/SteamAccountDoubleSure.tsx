import { StyleSheet, View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import type { SteamAccountSettings } from '@/core/api/steam';
import { space } from '@/core/theme/design';
import { useTexts, type TextKey } from '@/core/i18n/texts';

interface DoubleSureProps {
  steamAccountInfo: SteamAccountSettings;
  /** Called when the user leaves anyway. */
  cancelClick: () => void;
  sureClick: () => void;
  closeClick: () => void;
}

/** Asks before the user leaves an account that can't receive trade offers yet, and lists what is missing. */
export function SteamAccountDoubleSure({ steamAccountInfo, cancelClick, sureClick, closeClick }: DoubleSureProps) {
  const t = useTexts();
  const row = (label: TextKey, value: TextKey) => (
    <View style={styles.row}>
      <AppText style={styles.label}>{t(label)}</AppText>
      <AppText tone="price">{t(value)}</AppText>
    </View>
  );
  return (
    <CommonAlert
      visible
      title={t('sb_out_steam_tip')}
      custom={
        <View style={styles.rows}>
          {!steamAccountInfo.InventoryPublic && row('public_steam_stock', 'sb_un_open')}
          {!steamAccountInfo.TradeLink && row('set_steam_trade_link', 'mine_not_set')}
        </View>
      }
      cancel={t('sb_back_continue')}
      sure={t('mine_one_key_set')}
      cancelClick={cancelClick}
      sureClick={sureClick}
      closeClick={closeClick}
    />
  );
}

const styles = StyleSheet.create({
  rows: { marginTop: space.m, marginHorizontal: space.xl },
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: space.m },
  label: { flex: 1 },
});
