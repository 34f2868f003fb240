import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { CommonAlert } from '@/components/overlays/CommonAlert';
import { AppText } from '@/components/text/AppText';
import type { SteamAccount } from '@/core/api/steam';
import { useTexts } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';

/** The account at the top: the one that last supplied a cloud replace, if it still exists. */
function firstReceiver(): SteamAccount | undefined {
  const accounts = stored.get('STEAMINFOLIST') ?? [];
  const last = stored.get('STEAMINFOFORMULA');
  return accounts.find(({ SteamId }) => SteamId === last?.SteamId) ?? accounts[0];
}

interface ReceiveSteamPickerModalProps {
  title: string;
  message?: string;
  sureClick: (account: SteamAccount) => void;
  cancelClick: () => void;
}

/** Asks whether items are withdrawn to Steam, and to which account. Mount it only while it is open. */
export function ReceiveSteamPickerModal({ title, message, sureClick, cancelClick }: ReceiveSteamPickerModalProps) {
  const t = useTexts();
  const colours = useColours();
  // Read once, so that the list doesn't change under the finger.
  const [accounts] = useState(() => stored.get('STEAMINFOLIST') ?? []);
  const [chosen, choose] = useState(firstReceiver);
  return (
    <CommonAlert
      visible
      title={title}
      message={message}
      custom={
        accounts.length > 1 && (
          <View style={styles.choice}>
            <AppText tone="light">{t('sy_choosereceiveaccount')}</AppText>
            <ScrollView
              nestedScrollEnabled
              role="radiogroup"
              style={[styles.accounts, { backgroundColor: colours.TagBackGroundColor }]}
            >
              {accounts.map((account) => {
                const isChosen = account.SteamId === chosen?.SteamId;
                return (
                  <Touchable
                    key={account.SteamId}
                    role="radio"
                    label={account.NickName}
                    aria-checked={isChosen}
                    hitSlop={0}
                    onPress={() => choose(account)}
                    style={styles.account}
                  >
                    <Avatar address={account.Img || account.Avatar} size={24} />
                    <AppText size={13} tone={isChosen ? 'theme' : 'main'} numberOfLines={1} style={{ flex: 1 }}>
                      {account.NickName}
                    </AppText>
                    {isChosen && <Check size={16} color={colours.ThemeColor} />}
                  </Touchable>
                );
              })}
            </ScrollView>
          </View>
        )
      }
      cancel={t('cancel')}
      closeClick={cancelClick}
      sureDisabled={!chosen}
      sureClick={() => chosen && sureClick(chosen)}
    />
  );
}

const styles = StyleSheet.create({
  choice: { marginTop: space.l, marginHorizontal: space.xl, gap: space.s },
  accounts: { maxHeight: 176, borderRadius: corner.m },
  account: { height: 44, paddingHorizontal: space.m, gap: space.s, flexDirection: 'row', alignItems: 'center' },
});
