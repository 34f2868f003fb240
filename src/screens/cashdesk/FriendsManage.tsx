import { sameId } from '@/core/helpers/sameId';
import { useState } from 'react';
import { View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { BottomBar } from '@/components/layout/BottomBar';
import { Button } from '@/components/buttons/Button';
import { List } from '@/platform/list';
import { FailedView, PageLoading } from '@/components/states/placeholders';
import { Refreshable } from '@/components/lists/Refreshable';
import { TickRow } from '@/components/forms/TickRow';
import { Touchable } from '@/components/buttons/Touchable';
import { HeaderLink } from '@/components/layout/HeaderLink';
import { HeaderButton, useHeader } from '@/components/layout/useHeader';
import { AppText } from '@/components/text/AppText';
import { useAction, useRowAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { callApi } from '@/core/net/callApi';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { useTexts } from '@/core/i18n/texts';
import { frontPage, usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import { deleteRecipients, getRecipients, refreshRecipients, type GiftRecipient } from './gifts/api';
import { GiftRecipientRow } from './gifts/GiftRecipientRow';
import { stillThere } from './gifts/useRecipient';

const addFriend = () => frontPage().push('/FriendsAdd', {});

/** The empty state of the list. */
function AddFirst() {
  const colours = useColours();
  const t = useTexts();
  return (
    <Touchable
      onPress={addFriend}
      label={t('sy_addfriend')}
      style={{
        margin: space.m,
        padding: space.l,
        gap: space.m,
        flexDirection: 'row',
        alignItems: 'center',
        borderRadius: corner.l,
        backgroundColor: colours.ItemBackGroundColor,
      }}
    >
      <View
        style={{
          width: 44,
          height: 44,
          borderRadius: 22,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: colours.SubBackGroundColor,
        }}
      >
        <UserRoundPlus size={22} color={colours.ThemeColor} />
      </View>
      <View style={{ flex: 1, gap: 3 }}>
        <AppText size="large" bold>
          {t('sy_addfriend')}
        </AppText>
        <AppText size="small" tone="light">
          {t('sy_addbytradeurl')}
        </AppText>
      </View>
      <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
    </Touchable>
  );
}

/** The recipients of gifts: choose one, or delete several. */
export default function FriendsManage() {
  const { selected, onChosen } = useParams('/FriendsManage');
  const page = usePage();
  const t = useTexts();
  const friends = useApiQuery(getRecipients, undefined, { empty: [] });
  const rows = friends.data;
  const [chosen, choose] = useState(selected);
  /** The selected ids while deleting several; some of them may be gone from the list. */
  const [ticked, setPicked] = useState<readonly string[]>();
  const picked = ticked && (rows ?? []).map(({ Id }) => Id).filter((id) => ticked.includes(id));

  const choice = stillThere(rows, chosen);
  const isEditing = !!picked;
  const areAll = !!rows?.length && picked?.length === rows.length;

  const answer = () => {
    page.close();
    onChosen(choice);
  };
  const press = (friend: GiftRecipient) => {
    const { Id: id } = friend;
    if (picked) setPicked(picked.includes(id) ? picked.filter((each) => each !== id) : [...picked, id]);
    else choose(sameId(id, choice?.Id) ? undefined : friend);
  };
  const remove = useAction(async () => {
    if (!(await page.ask({ title: t('deleteselectedfriends'), sure: t('confirm_delete') }))) return;
    await callApi(deleteRecipients, { Id: [...(picked ?? [])] });
    setPicked(areAll ? undefined : []);
  });

  const edit = useRowAction(async (id) => {
    // Loads the recipient again, since remark and trade link are saved together: the link may have been changed on another phone.
    const now = await ToastUtil.showLoading(callApi(getRecipients));
    const editData = now?.find(({ Id }) => sameId(Id, id));
    if (editData) page.push('/FriendsAdd', { editData });
    else await friends.refresh();
  });

  useEvent('EditSaveSuccess', () => setPicked(undefined));
  useHeader({
    left: <HeaderButton label={t('back')} icon={ArrowLeft} onPress={answer} />,
    right: rows?.length ? (
      <View style={{ flexDirection: 'row' }}>
        <HeaderLink
          title={t(isEditing ? 'sy_quitmanagement' : 'sy_friendsmanagement')}
          onPress={() => setPicked(isEditing ? undefined : [])}
        />
        {!isEditing && <HeaderLink title={t('add_friend')} onPress={addFriend} />}
      </View>
    ) : null,
  });

  if (friends.failure) return <FailedView failure={friends.failure} />;
  if (!rows) return <PageLoading />;
  if (!rows.length) return <AddFirst />;
  return (
    <View style={{ flex: 1 }}>
      <Refreshable onRefresh={friends.refresh} style={{ flex: 1 }}>
        {(refreshing) => (
          <List
            {...refreshing}
            onScroll={({ nativeEvent }) => refreshing.onScroll?.(nativeEvent)}
            data={rows}
            keyExtractor={({ Id }) => Id}
            ListHeaderComponent={
              <AppText size="small" tone="light" style={{ paddingHorizontal: space.xl, paddingVertical: space.m }}>
                {t('sy_choosefriend')}
              </AppText>
            }
            renderItem={({ item }) => (
              <GiftRecipientRow
                key={item.Id}
                recipient={item}
                isEditing={isEditing}
                isMarked={picked ? picked.includes(item.Id) : sameId(item.Id, choice?.Id)}
                onPress={() => press(item)}
                onRefresh={() => callApi(refreshRecipients, { ID: [item.Id] })}
                onEdit={() => void edit.run(item.Id)}
              />
            )}
          />
        )}
      </Refreshable>
      <BottomBar>
        {picked ? (
          <>
            <TickRow
              label={t('sale_select_all')}
              isOn={areAll}
              onChange={(isOn) => setPicked(isOn ? rows.map(({ Id }) => Id) : [])}
            />
            <View style={{ flex: 1 }} />
            <Button
              title={t('sy_delete')}
              height={40}
              isDisabled={!picked.length}
              isBusy={remove.isBusy}
              onPress={() => void remove.run()}
              style={{ minWidth: 112 }}
            />
          </>
        ) : (
          <Button title={t('sure')} isDisabled={!choice} onPress={answer} />
        )}
      </BottomBar>
    </View>
  );
}
