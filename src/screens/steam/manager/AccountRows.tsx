import { View } from 'react-native';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { SwipeRow } from '@/components/lists/SwipeRow';
import type { SteamAccount } from '@/core/api/steam';
import { CommonE6432D } from '@/core/theme/colours';
import { useTexts } from '@/core/i18n/texts';
import { MoreSteamAccountItem } from './MoreSteamAccountItem';
import type { useAccountChanges } from './useAccountChanges';

const HIDE = '#F19940';

interface AccountRowsProps {
  accounts: readonly SteamAccount[];
  changes: ReturnType<typeof useAccountChanges>;
  onOpen: (account: SteamAccount) => void;
  /** The accounts can only be moved to other groups. */
  isManaged: boolean;
  /** The accounts are hidden, and can be shown again. */
  isHidden: boolean;
  canSwipe: boolean;
  /** The id of the row that is swiped open. */
  swiped: string | undefined;
  /** The id of the row that opens by itself, as a hint that rows can be swiped. */
  previewed: string | undefined;
  onSwipe: (id: string | undefined) => void;
}

/** The accounts of a group. */
export function AccountRows({
  accounts,
  changes,
  onOpen,
  isManaged,
  isHidden,
  canSwipe,
  swiped,
  previewed,
  onSwipe,
}: AccountRowsProps) {
  const t = useTexts();
  const { hide, unbind, regroup, refresh, isBusy } = changes;
  return accounts.map((account, place) => {
    const { SteamId } = account;
    const isSwiped = swiped === SteamId;
    const then = (change: (account: SteamAccount) => void) => () => {
      onSwipe(undefined);
      change(account);
    };
    const row = (
      <MoreSteamAccountItem
        item={account}
        isManaged={isManaged}
        isBusy={isBusy(SteamId)}
        onItemClick={() => onOpen(account)}
        refreshClick={() => refresh(account)}
        changeListClick={() => regroup(account)}
        onMore={canSwipe ? () => onSwipe(isSwiped ? undefined : SteamId) : undefined}
      />
    );
    return (
      <View key={SteamId}>
        {place > 0 && <CommonSeparator leftMargin={70} />}
        {canSwipe && !isManaged ? (
          <SwipeRow
            isOpen={isSwiped}
            isPreview={previewed === SteamId}
            onChange={(isOpen) => onSwipe(isOpen ? SteamId : undefined)}
            actions={[
              { label: t(isHidden ? 'steam_cancel_hide' : 'steam_hide'), colour: HIDE, onPress: then(hide) },
              { label: t('sy_delete'), colour: CommonE6432D, onPress: then(unbind) },
            ]}
          >
            {row}
          </SwipeRow>
        ) : (
          row
        )}
      </View>
    );
  });
}
