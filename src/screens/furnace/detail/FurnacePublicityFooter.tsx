import { StyleSheet, View } from 'react-native';
import Headset from 'lucide-react-native/icons/headset';
import { Button } from '@/components/buttons/Button';
import { ClickImageView } from '@/components/buttons/ClickImageView';
import { gradient } from '@/components/layout/GradientView';
import { AppText } from '@/components/text/AppText';
import { compareMoney } from '@/core/helpers/money';
import { formatSeconds } from '@/core/helpers/time';
import { useCountdown } from '@/core/helpers/useCountdown';
import { useTexts, type TextKey } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { RMB } from '@/core/settings';
import { useColours, useIsDark } from '@/core/theme/colours';
import { space, tabularNums, useScreen } from '@/core/theme/design';
import type { FurnaceDetailInfo } from '@/trade/furnace/records';

interface FurnacePublicityFooterProps {
  furnace: FurnaceDetailInfo;
  /** When the furnace was loaded, as the start of the countdown. */
  since: number;
  onTapFurnaceConfirm: () => void;
  isBusy: boolean;
  /** Called at the time of the payout. */
  onEnd: () => void;
}

/** Shown while a result is on display: the time until the payout, its amounts, and the button to confirm the result. */
export function FurnacePublicityFooter({
  furnace,
  since,
  onTapFurnaceConfirm,
  isBusy,
  onEnd,
}: FurnacePublicityFooterProps) {
  const page = usePage();
  const colours = useColours();
  const isDark = useIsDark();
  const t = useTexts();
  const { insets } = useScreen();
  const left = useCountdown({ inSeconds: furnace.RemainingTime, since }, onEnd);
  const sum = (title: TextKey, formula: string) =>
    !!formula && (
      <AppText size="small" tone="sub" style={tabularNums}>
        {`${t(title)} (${RMB})：${formula}`}
      </AppText>
    );
  // Only the owner and users who have added a material can confirm.
  const takesPart = furnace.IsSelf || compareMoney(furnace.UserAddPrice, 0) > 0;
  const isDone = furnace.IsConfirm;
  return (
    <View
      style={[
        styles.foot,
        { paddingBottom: insets.bottom + space.xs, backgroundColor: colours.ItemBackGroundColor },
        gradient(`linear-gradient(180deg, ${isDark ? '#3A2A22' : '#FFF0E4'}, ${colours.ItemBackGroundColor} 70%)`),
      ]}
    >
      <AppText size={13} style={tabularNums}>
        {t('furnace_payout_before')}
        <AppText size={13} bold tone="price">
          {formatSeconds(left)}
        </AppText>
        {t('furnace_payout_after')}
      </AppText>
      {sum('furnace_cost_money', furnace.OpenFeeFormula)}
      {sum('furnace_join_income', furnace.FurnaceMasterRevenueFormula)}
      <View style={styles.buttons}>
        <ClickImageView
          icon={Headset}
          label={t('furnace_service')}
          onPress={() => page.push('/ContactCustomerSupport')}
        />
        {takesPart && (
          <Button
            commits
            title={t(isDone ? 'is_already_sure' : 'sy_confirm')}
            height={36}
            isMain={!isDone}
            isBusy={isBusy}
            isDisabled={isDone}
            onPress={onTapFurnaceConfirm}
            titleStyle={isDone && { color: colours.BtIsAlreadyColor }}
            style={[
              { minWidth: 88 },
              isDone && { borderWidth: 0, opacity: 1, backgroundColor: colours.TagBackGroundColor },
            ]}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { paddingHorizontal: space.l, paddingTop: space.m, gap: space.xs },
  buttons: { height: 52, gap: space.s, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
});
