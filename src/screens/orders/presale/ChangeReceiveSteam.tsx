import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Circle from 'lucide-react-native/icons/circle';
import CircleCheck from 'lucide-react-native/icons/circle-check-big';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { Sheet } from '@/components/overlays/Dialog';
import { CommonLoadingEmptyView, FailedView, RowsLoading } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useFirstKnown } from '@/core/helpers/useFirstKnown';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { ToastUtil } from '@/core/ToastUtil';
import { changeReceiver, getReceivers } from '../api';

/** Has a pre-sale's item delivered to another of the user's Steam accounts. */
export default function ChangeReceiveSteam() {
  const { orderId, steamHead, steamNickName } = useParams('/ChangeReceiveSteam');
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const accounts = useApiQuery(getReceivers, { OrderId: orderId }, { fresh: true, empty: [] });
  const [picked, setPicked] = useState<string>();
  const first = useFirstKnown(accounts.data?.[0]?.SteamId);
  const chosen = accounts.data?.find(({ SteamId }) => SteamId === (picked ?? first))?.SteamId;
  const change = useAction(async () => {
    if (!chosen) return;
    // Without a response, the order's page shows which account receives the item.
    await callApi(changeReceiver, { SteamId: chosen, OrderId: orderId }, { ifUnanswered: page.close });
    page.close();
    ToastUtil.showText(t('or_change_steam_account_success'));
  });
  const count = accounts.data?.length;
  return (
    <Sheet
      isInScreen
      title={t('or_change_steam_account')}
      onClose={page.close}
      bottom={
        <Button
          commits
          title={t('or_make_sure_change_steam_account')}
          isBusy={change.isBusy}
          isDisabled={!chosen}
          onPress={() => void change.run()}
          style={styles.button}
        />
      }
    >
      <AppText size="small" tone="light" style={styles.label}>
        {t('or_current_steam_account')}
      </AppText>
      <View style={styles.row}>
        <AppText style={styles.wide}>{t('receive_account')}</AppText>
        <Avatar address={steamHead} size={34} />
        <AppText numberOfLines={1} style={styles.shrinks}>
          {steamNickName}
        </AppText>
      </View>
      <CommonSeparator leftMargin={0} />
      <AppText size="small" tone="light" style={styles.label}>
        {count === undefined ? t('or_select_steam_account') : t('or_select_other_steam_account', { count })}
      </AppText>
      <View style={styles.accounts}>
        {accounts.failure ? (
          <FailedView failure={accounts.failure} />
        ) : !accounts.data ? (
          <RowsLoading count={3} />
        ) : !count ? (
          <CommonLoadingEmptyView />
        ) : (
          <ScrollView role="radiogroup" nestedScrollEnabled>
            {accounts.data.map(({ SteamId, NickName, Avatar: avatar }, at) => {
              const isChosen = SteamId === chosen;
              const Mark = isChosen ? CircleCheck : Circle;
              return (
                <View key={SteamId}>
                  {at > 0 && <CommonSeparator leftMargin={15} />}
                  <Touchable
                    role="radio"
                    label={`${NickName}, ${SteamId}`}
                    accessibilityState={{ checked: isChosen }}
                    hitSlop={0}
                    onPress={() => setPicked(SteamId)}
                    style={styles.row}
                  >
                    <Avatar address={avatar} size={34} />
                    <View style={styles.wide}>
                      <AppText numberOfLines={1}>{NickName}</AppText>
                      <AppText size="small" tone="light" style={tabularNums}>
                        Steam ID: {SteamId}
                      </AppText>
                    </View>
                    <Mark size={20} color={isChosen ? colours.ThemeColor : colours.SubLightGrayTitleColor} />
                  </Touchable>
                </View>
              );
            })}
          </ScrollView>
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  label: { marginHorizontal: 15, marginTop: space.m },
  row: { minHeight: 58, paddingHorizontal: 15, gap: space.m, flexDirection: 'row', alignItems: 'center' },
  wide: { flex: 1 },
  shrinks: { flexShrink: 1 },
  accounts: { height: 260 },
  button: { margin: 15 },
});
