import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { Button } from '@/components/buttons/Button';
import { RowGroup, SettingsPage } from '@/components/forms/SettingRows';
import { Touchable } from '@/components/buttons/Touchable';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useAction } from '@/core/net/actions';
import type { LoginResult, UserInfo } from '@/core/api/user';
import { CommonE6432D, CommonF67027, CommonWhite, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { sameId } from '@/core/helpers/sameId';
import { deleteAcctountListByUserid, keepCurrentAccount } from '@/core/login/accounts';
import { useIsSignedIn, useUser } from '@/core/login/session';
import { useStored } from '@/core/store';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { moveToAccount } from './moveToAccount';

interface AccountItemProps {
  account: LoginResult;
  /** The user's record. Only for the current account. */
  current: UserInfo | undefined;
  isEditing: boolean;
  onPress: () => void;
}

function AccountItem({ account, current, isEditing, onPress }: AccountItemProps) {
  const colours = useColours();
  const t = useTexts();
  const { UserName, UserHeader, LoginType, RegisterAccount } = account;
  const isByPhone = LoginType === 1;
  // Users who log in with Alipay may have no phone number.
  const number = (isByPhone && current?.BindMobile) || RegisterAccount;
  return (
    <View style={{ height: 66, paddingHorizontal: space.l, gap: space.m, flexDirection: 'row', alignItems: 'center' }}>
      <Avatar address={UserHeader} size={40} />
      <View style={{ flex: 1, gap: 2 }}>
        <AppText size={15} bold numberOfLines={1}>
          {UserName}
        </AppText>
        {!!number && (
          <AppText size="small" tone="sub" numberOfLines={1}>
            {`${isByPhone ? t('phoneNumber') : 'Steam ID'}${t('colon')}${number}`}
          </AppText>
        )}
      </View>
      {current ? (
        <AppText size={13} colour={CommonF67027}>
          {t('current_Account')}
        </AppText>
      ) : (
        <Touchable
          label={`${t(isEditing ? 'sy_delete' : 'switch')} ${UserName}`}
          onPress={onPress}
          style={{
            minWidth: 56,
            height: 30,
            paddingHorizontal: space.m,
            borderRadius: corner.s,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: isEditing ? CommonE6432D : colours.BtCustomsColor,
          }}
        >
          <AppText size={13} colour={isEditing ? CommonWhite : colours.ThemeColor}>
            {t(isEditing ? 'sy_delete' : 'switch')}
          </AppText>
        </Touchable>
      )}
    </View>
  );
}

/** The accounts saved on this phone: switch to one, remove one, or add one. */
export default function SwitchAccount() {
  const page = usePage();
  const { insets } = useScreen();
  const t = useTexts();
  const isSignedIn = useIsSignedIn();
  const record = useUser();
  const user = isSignedIn ? record : undefined;
  const accounts = useStored('SwitchAccountlistKey') ?? {};
  const [isEditing, setEditing] = useState(false);
  const switching = useAction(moveToAccount);
  const remove = async (id: string, name: string) => {
    if (await page.ask({ message: t('delete_account_record', { name }) })) deleteAcctountListByUserid(id);
  };

  useEffect(() => {
    if (user) keepCurrentAccount(user);
  }, [user]);
  useHeader({
    right: (
      <HeaderLink title={t(isEditing ? 'cancel' : 'sy_friendsmanagement')} onPress={() => setEditing(!isEditing)} />
    ),
  });

  const isCurrent = (id: string) => sameId(id, user?.UserId);
  const ids = Object.keys(accounts).sort((a, b) => Number(isCurrent(b)) - Number(isCurrent(a)));
  return (
    <View style={{ flex: 1 }}>
      <SettingsPage bottom={isEditing ? 0 : 48}>
        <RowGroup title={t(isEditing ? 'Only_deletes_local_records' : 'click_to_switch_account')}>
          {ids.map((id) => {
            const account = accounts[id]!;
            return (
              <AccountItem
                key={id}
                account={account}
                current={isCurrent(id) ? user : undefined}
                isEditing={isEditing}
                onPress={() => void (isEditing ? remove(id, account.UserName) : switching.run(id, account))}
              />
            );
          })}
        </RowGroup>
      </SettingsPage>
      {!isEditing && (
        <Button
          title={`+ ${t('add_Account')}`}
          onPress={() => Router.login()}
          style={{ position: 'absolute', left: space.m, right: space.m, bottom: insets.bottom || 20 }}
        />
      )}
    </View>
  );
}
