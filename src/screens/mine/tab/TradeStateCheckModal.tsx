import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import WifiOff from 'lucide-react-native/icons/wifi-off';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { Sheet } from '@/components/overlays/Dialog';
import { Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { AbnormalSteamAccount, TradeStateCheckResult } from '../api';
import { resultRows } from './tradeState';
import { useTradeStateCheck } from './useTradeStateCheck';

interface TradeStateCheckModalProps {
  /** Opens the page that helps with these accounts. */
  goToAccountManage: (abnormal: readonly AbnormalSteamAccount[]) => void;
  closeClick: () => void;
  /** Called when a check has ended, since the server may have a new state then. */
  updateTradeState: () => void;
}

/** The accounts that can't trade: two pictures, and the total number. */
function Abnormal({ accounts, onPress }: { accounts: readonly AbnormalSteamAccount[]; onPress: () => void }) {
  const colours = useColours();
  const t = useTexts();
  const [first] = accounts;
  const text =
    accounts.length === 1
      ? `${first!.SteamName} ${t('zel_zhanghaoyichang')}`
      : t('zel_yichangdaichuli', { count: accounts.length });
  const ring = [styles.circle, { borderColor: colours.TagBackGroundColor }];
  return (
    <Touchable
      label={text}
      onPress={onPress}
      hitSlop={0}
      style={[styles.abnormal, { backgroundColor: colours.TagBackGroundColor }]}
    >
      <View style={styles.circles}>
        {accounts.slice(0, 2).map(({ SteamID, Head }) => (
          <View key={SteamID} style={ring}>
            <Avatar address={Head} size={34} />
          </View>
        ))}
        {accounts.length > 2 && (
          <View style={[ring, styles.more, { backgroundColor: colours.PlateGrayColor }]}>
            <AppText size="small" tone="sub" bold>{`+${accounts.length}`}</AppText>
          </View>
        )}
      </View>
      <AppText numberOfLines={2} style={styles.grow}>
        {text}
      </AppText>
      <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
    </Touchable>
  );
}

function Results({
  result,
  goToAccountManage,
}: {
  result: TradeStateCheckResult;
  goToAccountManage: TradeStateCheckModalProps['goToAccountManage'];
}) {
  const colours = useColours();
  const t = useTexts();
  const abnormal = result.Abnormal ?? [];
  const explain = () => goToAccountManage(abnormal);
  return (
    <>
      {abnormal.length > 0 && <Abnormal accounts={abnormal} onPress={explain} />}
      {resultRows(result).map(({ text, isFine, hasReasons }) => (
        <View key={text} style={styles.row}>
          <AppText tone={isFine ? 'sub' : 'danger'} style={styles.grow}>
            {t(text)}
          </AppText>
          {isFine ? (
            <Check size={16} color={colours.PublicityColor} />
          ) : hasReasons ? (
            <Touchable onPress={explain} hitSlop={14}>
              <AppText size="small" tone="theme">
                {t('check_steam_reason')}
              </AppText>
            </Touchable>
          ) : (
            <TriangleAlert size={14} color={CommonE6432D} />
          )}
        </View>
      ))}
    </>
  );
}

/** Checks whether the user can trade each time it opens, and lists the problems. */
export function TradeStateCheckModal({ goToAccountManage, closeClick, updateTradeState }: TradeStateCheckModalProps) {
  const colours = useColours();
  const t = useTexts();
  const [check, checkAgain] = useTradeStateCheck(updateTradeState);
  return (
    <Sheet title={t('mine_check_result')} onClose={closeClick}>
      <View style={styles.body}>
        {check === 'lost' ? (
          <Placeholder icon={WifiOff} title={t('load_failed')} button={t('try_again')} onPress={checkAgain} />
        ) : check === 'tooFast' ? (
          <View style={styles.centre}>
            <AppText tone="sub" align="center">
              {t('zel_toofast_tryagain')}
            </AppText>
          </View>
        ) : check !== 'starting' && 'result' in check ? (
          <Results result={check.result} goToAccountManage={goToAccountManage} />
        ) : (
          <View style={styles.centre}>
            <ActivityIndicator size="large" color={colours.ThemeColor} />
          </View>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  // As high as the longest result, so that the sheet doesn't grow after the check.
  body: { minHeight: 348, paddingHorizontal: space.l, paddingBottom: space.l },
  centre: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: space.l },
  grow: { flex: 1 },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.m },
  abnormal: {
    minHeight: 56,
    marginBottom: space.s,
    paddingHorizontal: space.m,
    borderRadius: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  circles: { flexDirection: 'row', paddingLeft: 14 },
  circle: { marginLeft: -14, borderWidth: 2, borderRadius: 19 },
  more: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
});
