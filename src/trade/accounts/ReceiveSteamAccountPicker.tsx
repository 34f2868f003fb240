import { useImperativeHandle, useState, type ReactNode, type Ref } from 'react';
import { View } from 'react-native';
import { List } from '@/platform/list';
import Check from 'lucide-react-native/icons/check';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Folder from 'lucide-react-native/icons/folder';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { Highlighted } from '@/components/text/Highlighted';
import { Sheet } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView } from '@/components/states/placeholders';
import { SearchField } from '@/components/forms/SearchField';
import { SheetHeader } from '@/components/overlays/SheetHeader';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { useStored } from '@/core/store';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useTexts } from '@/core/i18n/texts';
import type { SteamAccount, SteamAccountGroup } from '@/core/api/steam';
import { accountsOf, firstAccounts, searchAccounts, withPicture } from './receiveAccounts';

export interface ReceiveAccountHandle {
  /** Opens the picker with the current receiving account selected. */
  showModal: (account?: SteamAccount) => void;
  hideModal: () => void;
}

interface ReceiveSteamAccountPickerProps {
  ref: Ref<ReceiveAccountHandle>;
  /** Called with the chosen account, or with the previous one if the user cancels. The parent then hides the picker. */
  closeClick: (account: SteamAccount | undefined) => void;
}

/** Lets the user choose the Steam account that receives purchases. */
export function ReceiveSteamAccountPicker({ ref, closeClick }: ReceiveSteamAccountPickerProps) {
  const [opened, setOpened] = useState<{ account?: SteamAccount }>();
  useImperativeHandle(
    ref,
    () => ({ showModal: (account) => setOpened({ account }), hideModal: () => setOpened(undefined) }),
    [],
  );
  return opened && <Picker current={opened.account} closeClick={closeClick} />;
}

function Picker({
  current,
  closeClick,
}: {
  current?: SteamAccount;
  closeClick: (account: SteamAccount | undefined) => void;
}) {
  const list = useStored('STEAMINFOLIST');
  const groups = useStored('STEAMINFOGROUP');
  // The first response stays: if another device adds an account, or the groups load late, the rows don't move under the
  // finger.
  const accounts = useFirstKnown(list && accountsOf(list, groups)) ?? accountsOf();
  const [chosen, setChosen] = useState(current);
  const [group, setGroup] = useState<SteamAccountGroup>();
  const [text, setText] = useState('');
  const [searched, setSearched] = useState<string>();
  const t = useTexts();
  const { height } = useScreen();

  const isSearch = searched !== undefined;
  const showsGroups = accounts.groups.length > 0 && !group && !isSearch;
  const rows = isSearch ? searchAccounts(accounts, searched) : (group?.SteamGroupForSteams ?? firstAccounts(accounts));
  const receiver = chosen ?? current;

  const search = () => {
    setGroup(undefined);
    setSearched(text);
  };
  const startAgain = () => {
    setGroup(undefined);
    setSearched(undefined);
    setText('');
  };
  const back = () => {
    startAgain();
    setChosen(undefined);
  };

  return (
    <Sheet
      label={t('sy_choosereceiveaccount')}
      onClose={() => closeClick(current)}
      style={{ height: height * 0.72 }}
      header={
        <SheetHeader
          title={t('sy_choosereceiveaccount')}
          note={group && `${group.GroupName} (${group.SteamGroupForSteams.length})`}
          onClose={() => closeClick(current)}
          onBack={accounts.groups.length > 0 && !showsGroups && !text ? back : undefined}
        />
      }
      bottom={
        <Button
          title={t('sy_confirm')}
          isDisabled={!receiver}
          onPress={() => closeClick(receiver && withPicture(receiver))}
          style={{ margin: 15, marginTop: space.s }}
        />
      }
    >
      <SearchField
        text={text}
        onChange={setText}
        onSearch={search}
        onClear={startAgain}
        placeholder={t('input_steam_id_nick_tip')}
        style={{ marginHorizontal: space.l, marginBottom: space.s }}
      />
      {showsGroups ? (
        <List
          key="groups"
          data={accounts.groups}
          keyExtractor={({ GroupId }) => String(GroupId)}
          renderItem={({ item }) => (
            <GroupRow
              group={item}
              isCurrent={item.SteamGroupForSteams.some(({ SteamId }) => SteamId === current?.SteamId)}
              onPress={() => setGroup(item)}
            />
          )}
        />
      ) : (
        <List
          data={rows}
          keyExtractor={({ SteamId }) => SteamId}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<CommonLoadingEmptyView title={t('have_no_same_account')} />}
          renderItem={({ item }) => (
            <AccountRow
              account={item}
              search={searched === text ? text : ''}
              isChosen={item.SteamId === receiver?.SteamId}
              onPress={() => setChosen(item)}
            />
          )}
        />
      )}
    </Sheet>
  );
}

function Row({
  label,
  isChosen,
  onPress,
  children,
}: {
  label: string;
  isChosen?: boolean;
  onPress: () => void;
  children: ReactNode;
}) {
  const colours = useColours();
  return (
    <Touchable
      label={label}
      {...(isChosen !== undefined && { role: 'radio', 'aria-checked': isChosen })}
      hitSlop={0}
      onPress={onPress}
      style={{
        minHeight: 60,
        marginHorizontal: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderBottomWidth: 0.5,
        borderColor: colours.separatorColor,
      }}
    >
      {children}
    </Touchable>
  );
}

function GroupRow({
  group,
  isCurrent,
  onPress,
}: {
  group: SteamAccountGroup;
  isCurrent: boolean;
  onPress: () => void;
}) {
  const colours = useColours();
  const t = useTexts();
  return (
    <Row label={group.GroupName} onPress={onPress}>
      <View
        style={{
          width: 34,
          height: 34,
          borderRadius: corner.m,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.SubBackGroundColor,
        }}
      >
        <Folder size={18} strokeWidth={1.8} color={colours.ThemeColor} />
      </View>
      <AppText numberOfLines={1} style={{ flexShrink: 1 }}>
        {group.GroupName}
      </AppText>
      <AppText tone="light" style={{ marginLeft: -space.s }}>
        ({group.SteamGroupForSteams.length})
      </AppText>
      {isCurrent && (
        <AppText
          size="tiny"
          tone="theme"
          style={{
            paddingHorizontal: 6,
            paddingVertical: 2,
            borderRadius: corner.s,
            backgroundColor: colours.SubBackGroundColor,
          }}
        >
          {t('current_account')}
        </AppText>
      )}
      <ChevronRight size={18} color={colours.SubLightGrayTitleColor} style={{ marginLeft: 'auto' }} />
    </Row>
  );
}

function AccountRow({
  account,
  search,
  isChosen,
  onPress,
}: {
  account: SteamAccount;
  search: string;
  isChosen: boolean;
  onPress: () => void;
}) {
  const colours = useColours();
  return (
    <Row label={`${account.NickName}, ${account.SteamId}`} isChosen={isChosen} onPress={onPress}>
      <Avatar address={account.Img || account.Avatar} size={34} />
      <View style={{ flex: 1, gap: 2 }}>
        <Highlighted text={account.NickName} search={search} numberOfLines={1} />
        <AppText size="small" tone="light" numberOfLines={1}>
          ID: <Highlighted text={account.SteamId} search={search} size="small" tone="light" />
        </AppText>
      </View>
      {isChosen && <Check size={20} color={colours.ThemeColor} />}
    </Row>
  );
}
