import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import { getTip } from '@/core/api/tips';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts } from '@/core/i18n/texts';
import { useApiQuery } from '@/core/net/queries';
import { stored } from '@/core/store';
import { space } from '@/core/theme/design';
import { TipDialog } from '@/trade/formulas/TipDialog';
import type { FurnaceMaterial } from '@/trade/furnace/records';
import type { MaterialLimit } from '@/trade/furnace/rules';

/** The server's id of the explanation, and the seconds until it can be confirmed. */
const ADD_TIP = 35;
const SECONDS = 5;

interface StillMissingProps {
  limits: readonly MaterialLimit[];
  materials: readonly FurnaceMaterial[];
  onDone: (isSure: boolean) => void;
}

/** Lists the materials that the furnace still needs. */
export function StillMissing({ limits, materials, onDone }: StillMissingProps) {
  const t = useTexts();
  const nameOf = (hashName: string) => materials.find(({ HashName }) => HashName === hashName)?.SPName || hashName;
  return (
    <CommonAlert
      visible
      title={t(limits.length ? 'furnace_still_missing' : 'furnace_nothing_missing')}
      custom={
        <View style={styles.list}>
          {limits.map(({ key, HashName, Num }) => (
            <View key={key} style={styles.line}>
              <AppText style={{ flex: 1 }}>{nameOf(HashName)}</AppText>
              <AppText tone="price" bold>
                ×{Num}
              </AppText>
            </View>
          ))}
        </View>
      }
      sure={t('furnace_add_material')}
      sureDisabled={!limits.length}
      sureClick={() => onDone(true)}
      cancel={t('cancel')}
      closeClick={() => onDone(false)}
    />
  );
}

/** Explains what happens to added materials. Can be confirmed after some seconds. */
export function AddTip({ onDone }: { onDone: (isSure: boolean) => void }) {
  const t = useTexts();
  const [since] = useState(() => Date.now());
  const left = useCountdown({ inSeconds: SECONDS, since });
  const tip = useApiQuery(getTip, { tipType: ADD_TIP }, { quiet: true });
  const html = tip.data?.tipContent;
  return (
    <TipDialog
      title={t('furnace_add_tip_title')}
      htmlString={html}
      message={html ? undefined : t('furnace_add_tip')}
      isLoading={tip.isLoading}
      sure={left > 0 ? t('wait_seconds', { text: t('sure'), count: left }) : t('sure')}
      sureDisabled={left > 0}
      onSure={(isSilenced) => {
        if (isSilenced) stored.set('FurnaceAddMaterialTip', 'true');
        onDone(true);
      }}
      onClose={() => onDone(false)}
    />
  );
}

const styles = StyleSheet.create({
  list: { marginTop: space.l, marginHorizontal: space.xl, gap: space.s },
  line: { flexDirection: 'row', gap: space.m },
});
