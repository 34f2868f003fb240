import { ActivityIndicator, StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import RefreshCw from 'lucide-react-native/icons/refresh-cw';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { hasMouse } from '@/platform/page';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { isEmpty } from '@/core/helpers/checks';
import { useTexts } from '@/core/i18n/texts';
import { pictureOf, stateText } from './rules';

interface AccountItemProps {
  item: SteamAccount;
  /** An action is running for the account, so its button spins. */
  isBusy: boolean;
  /** Only shows the button that moves the account to another group. */
  isManaged: boolean;
  onItemClick: () => void;
  refreshClick: () => void;
  changeListClick: () => void;
  /** Opens the row's buttons for users who can't swipe. */
  onMore?: () => void;
}

/** A row in the list of all Steam accounts. */
export function MoreSteamAccountItem({
  item,
  isBusy,
  isManaged,
  onItemClick,
  refreshClick,
  changeListClick,
  onMore,
}: AccountItemProps) {
  const colours = useColours();
  const t = useTexts();
  const state = stateText(item);
  return (
    <View style={[styles.row, { backgroundColor: colours.ItemBackGroundColor }]}>
      <Touchable label={item.NickName} hitSlop={0} onPress={onItemClick} style={styles.account}>
        <Avatar address={pictureOf(item)} size={42} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <AppText bold numberOfLines={1} style={styles.name}>
              {item.NickName}
            </AppText>
            {item.GuardStatus === 102 && (
              <ShieldCheck size={15} color={colours.ThemeColor} aria-label={t('tavrolin_token')} />
            )}
          </View>
          {!isEmpty(item.SteamCount) && (
            <AppText size="small" tone="light" numberOfLines={1}>
              {t('account_items', { count: item.SteamCount })}
            </AppText>
          )}
          {state && (
            <AppText size="small" tone="danger" numberOfLines={1}>
              {t(state)}
            </AppText>
          )}
        </View>
      </Touchable>
      {isManaged ? (
        <Button title={t('switch_group')} isMain={false} height={32} isBusy={isBusy} onPress={changeListClick} />
      ) : (
        <>
          <Touchable label={t('refresh')} disabled={isBusy} onPress={refreshClick} hitSlop={0} style={styles.button}>
            {isBusy ? (
              <ActivityIndicator size="small" color={colours.ThemeColor} />
            ) : (
              <RefreshCw size={18} color={colours.SubTitleColor} />
            )}
          </Touchable>
          {onMore && hasMouse() ? (
            <Touchable label={t('more_actions')} onPress={onMore} hitSlop={0} style={styles.button}>
              <Ellipsis size={18} color={colours.SubTitleColor} />
            </Touchable>
          ) : (
            <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
          )}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 72, paddingRight: space.m, flexDirection: 'row', alignItems: 'center' },
  account: {
    flex: 1,
    minHeight: 72,
    paddingLeft: space.l,
    paddingVertical: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { flexShrink: 1 },
  button: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
});
