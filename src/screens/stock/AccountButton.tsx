import { useRef, useState } from 'react';
import { View } from 'react-native';
import Boxes from 'lucide-react-native/icons/boxes';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Users from 'lucide-react-native/icons/users';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import type { SteamAccountGroup } from '@/core/api/steam';
import { sameId } from '@/core/helpers/sameId';
import { stored, useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { SteamAccountModal } from '@/trade/accounts/SteamAccountModal';
import { allAccounts, chooseAccount, choiceOf, hasGroups } from './accounts';
import { SteamGroupSelect } from './SteamGroupSelect';
import { SteamGroupSteamSelect } from './SteamGroupSteamSelect';

/**
 * Shows whose inventory is open, and selects another one: of an account, of all accounts, or of some accounts of a
 * group.
 */
export function AccountButton() {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const account = useStored('STEAMINFO');
  const selected = useStored('STEAMGROUP') ?? [];
  const groups = useStored('STEAMINFOGROUP') ?? [];
  const [open, setOpen] = useState<'accounts' | 'groups' | Pick<SteamAccountGroup, 'GroupId'>>();
  // Uses the latest record of the group, since its accounts may change while the sheet is open.
  const group = typeof open === 'object' && groups.find(({ GroupId }) => sameId(GroupId, open.GroupId));
  const button = useRef<View>(null);

  const close = () => setOpen(undefined);
  const choose = (chosen: typeof allAccounts) => {
    chooseAccount(chosen);
    close();
  };
  const choice = choiceOf(account, selected, groups);
  const name =
    choice === 'all'
      ? t('steam_all_stock')
      : choice === 'group'
        ? t('accounts_selected', { count: selected.length })
        : choice.name;
  const Several = choice === 'all' ? Boxes : Users;
  const Arrow = open === 'accounts' || open === 'groups' ? ChevronUp : ChevronDown;
  return (
    <>
      <Touchable
        ref={button}
        label={`${t('choose_account')}, ${name}`}
        hitSlop={0}
        onPress={() => setOpen(hasGroups(groups) ? 'groups' : 'accounts')}
        style={{
          width: 46,
          height: topBarHeight,
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
        }}
      >
        {typeof choice === 'string' ? (
          <Several size={22} strokeWidth={1.8} color={colours.MainTitleColor} />
        ) : (
          <Avatar address={choice.picture} size={24} />
        )}
        <Arrow size={13} color={colours.SubTitleColor} />
      </Touchable>
      <SteamAccountModal
        visible={open === 'accounts'}
        isShowAll
        steamInfo={account}
        modalTop={insets.top + topBarHeight}
        onSelectAllSteam={() => choose(allAccounts)}
        tagSteam={choose}
        closeClick={close}
      />
      {open === 'groups' && (
        <SteamGroupSelect selectClcik={setOpen} sureClick={() => choose(allAccounts)} closeClick={close} />
      )}
      {group && (
        <SteamGroupSteamSelect
          steamGroupList={group}
          sureClick={(ids) => {
            stored.set('STEAMGROUP', ids);
            close();
          }}
          closeClick={() => setOpen('groups')}
        />
      )}
    </>
  );
}
