import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { FormScroll } from '@/components/forms/FormPage';
import { TextField } from '@/components/forms/TextField';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Dialog } from '@/components/overlays/Dialog';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { Router, useParams, useScreenKey } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { dropGone, findListed } from '@/trade/actions/gone';
import { endSelection } from '@/trade/selection/useSelection';
import { CaseRole, checkTradeLink, getOpenedItems, retrieveItems, type BoxResultItem } from '../api';
import { orange } from '../colours';
import { openedItem } from '../widgets/openedItem';
import { RefreshButton } from '../widgets/RefreshButton';

const ways = { account: 1, link: 2 } as const;

/** Those that still wait in the cabinet. */
const findPending = (ids: readonly string[]) =>
  findListed(ids, async (pageIndex, pageSize) => {
    const query = { GameId: CS2, RoleType: CaseRole.buyer, PageType: 1, GoodsType: [], Property: [] };
    const found = await callApi(getOpenedItems, { ...query, pageIndex, pageSize }, { quiet: true });
    return found?.PageResult?.map(({ ID }) => ID);
  });

/** Sends items from the cabinet to Steam: to an account of one's own, or to a trade link. */
export default function RetrieveStyleView() {
  const { items: selected } = useParams('/RetrieveStyleView');
  const [items, setItems] = useState(selected);
  const key = useScreenKey();
  const colours = useColours();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const receiver = useStored('RECEIVEGOODSSTEAMINFO');
  const [way, setWay] = useState<1 | 2>(ways.account);
  const [openList, setOpenList] = useState<'ways' | 'accounts'>();
  const [picked, setPicked] = useState(receiver);
  const [link, setLink] = useState('');
  /** The link that was checked last. */
  const [checked, setChecked] = useState('');
  const found = useApiQuery(checkTradeLink, { TradeLink: checked }, { when: !!checked, fresh: true });
  const isChecked = !!link && checked === link;
  // Some servers send a nameless record for a link that leads to nobody.
  const owner = isChecked && !found.latestFailure && found.data?.NickName ? found.data : undefined;
  const account = picked && accounts.find(({ SteamId }) => SteamId === picked.SteamId);

  const check = async () => (isChecked ? found.refresh() : setChecked(link));

  const ids = items.map(({ ID }) => ID);
  const close = () => Router.close(key);
  const leave = () => {
    endSelection(ids);
    close();
  };
  const retrieve = useAction(async () => {
    const Address = way === ways.link ? link : account?.SteamId;
    const sent = { IDs: ids, Type: way, ...(Address && { Address }) };
    const hasArrived = async () => !(await findPending(ids)).length;
    // Some may have gone to Steam by themselves.
    await dropGone(callApi(retrieveItems, sent, { ifUnanswered: leave, hasArrived }), {
      ids,
      findLeft: () => findPending(ids),
      keep: (left) => setItems(items.filter(({ ID }) => left.includes(ID))),
    });
    ToastUtil.showText(t('retrieve_done', { count: items.length }));
    leave();
  });

  const toggle = (list: typeof openList) => setOpenList(openList === list ? undefined : list);
  const wayNames = { [ways.account]: t('retrieve_method_account'), [ways.link]: t('retrieve_method_trade_link') };

  return (
    <Dialog isInScreen label={t('retrieve_method_title')} onClose={close} style={{ width: '88%' }}>
      <FormScroll contentContainerStyle={{ padding: space.l, gap: space.s }}>
        <Items items={items} />
        <Label>{t('retrieve_method_title')}</Label>
        <Chooser isOpen={openList === 'ways'} onPress={() => toggle('ways')} title={wayNames[way]}>
          {([ways.account, ways.link] as const).map((each) => (
            <Choice
              key={each}
              title={wayNames[each]}
              isChosen={each === way}
              onPress={() => {
                setWay(each);
                setOpenList(undefined);
              }}
            />
          ))}
        </Chooser>

        {way === ways.account ? (
          <>
            <Label>{t('retrieve_select_account_title')}</Label>
            <Chooser
              isOpen={openList === 'accounts'}
              onPress={() => toggle('accounts')}
              title={account?.NickName ?? t('retrieve_select_account_placeholder')}
              avatar={account && (account.Img || account.Avatar || '')}
            >
              {accounts.map((each) => (
                <Choice
                  key={each.SteamId}
                  title={each.NickName}
                  avatar={each.Img || each.Avatar || ''}
                  isChosen={each.SteamId === account?.SteamId}
                  onPress={() => {
                    setPicked(each);
                    setOpenList(undefined);
                  }}
                />
              ))}
            </Chooser>
          </>
        ) : (
          <>
            <Label>{t('retrieve_trade_link_title')}</Label>
            <TextField
              value={link}
              onChangeText={(text) => setLink(text.replace(/\s/g, ''))}
              placeholder={t('sy_pleaseinputtradeurl')}
              maxLength={500}
              returnKeyType="search"
              editable={!retrieve.isBusy}
              autoCapitalize="none"
              autoCorrect={false}
              onBlur={() => void (owner || check())}
            />
            <View style={styles.confirm}>
              <AppText size="small" tone="sub" style={{ flex: 1 }}>
                {t('retrieve_confirm_account_info')}
              </AppText>
              <RefreshButton text={t('retrieve_refresh')} onRefresh={check} />
            </View>
            {isChecked && !owner && !found.isLoading && (
              <AppText size="small" colour={orange} accessibilityLiveRegion="polite">
                {found.latestFailure?.message || t('load_failed')}
              </AppText>
            )}
            {owner && (
              <View
                style={[styles.owner, { borderColor: colours.ThemeColor, backgroundColor: colours.TagBackGroundColor }]}
              >
                <Avatar address={owner.Img} size={32} />
                <View style={{ flex: 1 }}>
                  <AppText numberOfLines={1}>{owner.NickName}</AppText>
                  <AppText size="small" tone="light" numberOfLines={1}>
                    {t('retrieve_joined_steam_on_prefix')}
                    {owner.JoinTime}
                  </AppText>
                </View>
              </View>
            )}
          </>
        )}

        <View style={{ marginTop: space.s, flexDirection: 'row', gap: space.m }}>
          <Button title={t('retrieve_cancel')} isMain={false} onPress={close} style={{ flex: 1 }} />
          <Button
            commits
            title={t('retrieve_count', { count: items.length })}
            isBusy={retrieve.isBusy}
            isDisabled={way === ways.link && !owner}
            onPress={() => void retrieve.run()}
            style={{ flex: 1 }}
          />
        </View>
      </FormScroll>
    </Dialog>
  );
}

/** What is sent. */
const Items = ({ items }: { items: readonly BoxResultItem[] }) => (
  <SidewaysScroll contentContainerStyle={{ gap: space.s }}>
    {items.map((item) => {
      const { name, picture, colour } = openedItem(item);
      return (
        <View key={item.ID} style={[styles.item, { borderColor: colour }]}>
          <Picture address={picture} width={56} height={42} label={name} />
        </View>
      );
    })}
  </SidewaysScroll>
);

const Label = ({ children }: { children: string }) => (
  <AppText size="small" tone="sub">
    {children}
  </AppText>
);

interface ChoiceProps {
  title: string;
  /** The picture of a Steam account. */
  avatar?: string;
  onPress: () => void;
}

/** Shows what is chosen, and the choices below it while it is open. */
function Chooser({ title, avatar, isOpen, onPress, children }: ChoiceProps & { isOpen: boolean; children: ReactNode }) {
  const colours = useColours();
  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <View style={[styles.chooser, { backgroundColor: colours.TagBackGroundColor }]}>
      <Touchable
        kind="plain"
        isInput
        accessibilityState={{ expanded: isOpen }}
        hitSlop={0}
        onPress={onPress}
        style={styles.choice}
      >
        {avatar !== undefined && <Avatar address={avatar} size={20} />}
        <AppText numberOfLines={1} style={{ flex: 1 }}>
          {title}
        </AppText>
        <Arrow size={16} color={colours.LightGrayTitleColor} />
      </Touchable>
      {isOpen && (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          style={{ maxHeight: 200, borderTopWidth: 0.5, borderColor: colours.borderColor }}
        >
          {children}
        </ScrollView>
      )}
    </View>
  );
}

function Choice({ title, avatar, isChosen, onPress }: ChoiceProps & { isChosen: boolean }) {
  const colours = useColours();
  return (
    <Touchable
      kind="plain"
      isInput
      role="menuitem"
      accessibilityState={{ selected: isChosen }}
      hitSlop={0}
      onPress={onPress}
      style={styles.choice}
    >
      {avatar !== undefined && <Avatar address={avatar} size={20} />}
      <AppText numberOfLines={1} tone={isChosen ? 'theme' : 'main'} style={{ flex: 1 }}>
        {title}
      </AppText>
      {isChosen && <Check size={16} color={colours.ThemeColor} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  item: { paddingVertical: 4, borderBottomWidth: 2, borderRadius: corner.s },
  chooser: { borderRadius: corner.m, overflow: 'hidden' },
  choice: { height: 44, paddingHorizontal: space.m, flexDirection: 'row', alignItems: 'center', gap: space.s },
  confirm: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: space.s },
  owner: {
    padding: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderWidth: 1,
    borderRadius: corner.m,
  },
});
