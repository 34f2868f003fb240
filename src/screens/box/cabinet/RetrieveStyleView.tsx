import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import { Button } from '@/components/buttons/Button';
import { Touchable } from '@/components/buttons/Touchable';
import { TextField } from '@/components/forms/TextField';
import { Avatar } from '@/components/images/Avatar';
import { Picture } from '@/components/images/Picture';
import { SidewaysScroll } from '@/components/layout/Framed';
import { Dialog } from '@/components/overlays/Dialog';
import { Hanging, measure, type Anchor } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { InForm } from '@/core/navigation/sending';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { useStored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { useColours } from '@/core/theme/colours';
import { corner, space } from '@/core/theme/design';
import { useReceiver } from '@/trade/accounts/useReceiver';
import { dropGone, loadListed } from '@/trade/actions/gone';
import { endSelection } from '@/trade/selection/useSelection';
import { CaseRole, checkTradeLink, getOpenedItems, retrieveItems, type BoxResultItem } from '../api';
import { orange } from '../colours';
import { openedItem } from '../widgets/openedItem';
import { RefreshButton } from '../widgets/RefreshButton';

const idOf = ({ ID }: BoxResultItem) => ID;

const ways = { account: 1, link: 2 } as const;

/** Loads those of the items that are still pending (`PageType` 1), or that are being retrieved (2). */
const find = (ids: readonly string[], PageType: 1 | 2) =>
  loadListed(ids, idOf, async (pageIndex, pageSize) => {
    const query = { GameId: CS2, RoleType: CaseRole.buyer, PageType, GoodsType: [], Property: [] };
    return (await callApi(getOpenedItems, { ...query, pageIndex, pageSize }, { quiet: true }))?.PageResult;
  });

/** Sends items to Steam: to one of the user's accounts, or to a trade link. */
export default function RetrieveStyleView() {
  const { items: selected } = useParams('/RetrieveStyleView');
  const [items, setItems] = useState(selected);
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const accounts = useStored('STEAMINFOLIST') ?? [];
  const [receiver, setReceiver] = useReceiver();
  const [way, setWay] = useState<1 | 2>(ways.account);
  const [link, setLink] = useState('');
  /** The trade link of the latest check. */
  const [checked, setChecked] = useState('');
  const found = useApiQuery(checkTradeLink, { TradeLink: checked }, { when: !!checked, fresh: true });
  const isChecked = !!link && checked === link;
  // Some servers return a record without a name for a link that doesn't exist.
  const owner = isChecked && !found.latestFailure && found.data?.NickName ? found.data : undefined;
  const account = receiver && accounts.find(({ SteamId }) => SteamId === receiver.SteamId);

  const check = async () => (isChecked ? found.refresh() : setChecked(link));

  const ids = items.map(idOf);
  const leave = () => {
    endSelection(ids);
    page.close();
  };
  const retrieve = useAction(async () => {
    const Address = way === ways.link ? link : receiver?.SteamId;
    const sent = { IDs: ids, Type: way, ...(Address && { Address }) };
    // The items have arrived only if they went to this receiver: some may have been sent automatically, to the default account.
    const receiverName = (way === ways.link ? owner : account)?.NickName;
    const hasArrived = async () =>
      (await find(ids, 2)).filter(({ RetrieveSteamNickName }) => RetrieveSteamNickName === receiverName).length ===
      ids.length;
    await dropGone(callApi(retrieveItems, sent, { ifUnanswered: leave, hasArrived }), {
      ids,
      findLeft: async () => (await find(ids, 1)).map(idOf),
      keep: (left) => setItems(items.filter(({ ID }) => left.includes(ID))),
    });
    ToastUtil.showText(t('retrieve_done', { count: items.length }));
    leave();
  });

  return (
    <Dialog
      isInScreen
      label={t('retrieve_method_title')}
      onClose={page.close}
      style={{ width: '88%', padding: space.l, gap: space.s }}
      bottom={
        <View style={{ marginTop: space.s, flexDirection: 'row', gap: space.m }}>
          <Button title={t('retrieve_cancel')} isMain={false} onPress={page.close} style={{ flex: 1 }} />
          <Button
            commits
            title={t('retrieve_count', { count: items.length })}
            isBusy={retrieve.isBusy}
            isDisabled={way === ways.link && !owner}
            onPress={() => void retrieve.run()}
            style={{ flex: 1 }}
          />
        </View>
      }
    >
      <Items items={items} />
      <Label>{t('retrieve_method_title')}</Label>
      <Chooser
        choices={[{ title: t('retrieve_method_account') }, { title: t('retrieve_method_trade_link') }]}
        selected={way - 1}
        onChoose={(index) => setWay(index ? ways.link : ways.account)}
      />

      {way === ways.account ? (
        <>
          <Label>{t('retrieve_select_account_title')}</Label>
          <Chooser
            placeholder={t('retrieve_select_account_placeholder')}
            choices={accounts.map(({ NickName, Img, Avatar: avatar }) => ({
              title: NickName,
              avatar: Img || avatar || '',
            }))}
            selected={accounts.findIndex(({ SteamId }) => SteamId === account?.SteamId)}
            onChoose={(index) => setReceiver(accounts[index])}
          />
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
    </Dialog>
  );
}

/** The items to send. */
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

interface Choice {
  title: string;
  /** The picture of the Steam account. */
  avatar?: string;
}

interface ChooserProps {
  choices: readonly Choice[];
  /** The index of the selected choice; -1 for none. */
  selected: number;
  placeholder?: string;
  onChoose: (index: number) => void;
}

/** A select field. Its menu lies over the content below, which would otherwise move back under the finger when the menu closes. */
function Chooser({ choices, selected, placeholder = '', onChoose }: ChooserProps) {
  const colours = useColours();
  const row = useRef<View>(null);
  const [at, setAt] = useState<Anchor>();
  const Arrow = at ? ChevronUp : ChevronDown;
  const open = async () => setAt(await measure(row.current));
  const { title, avatar } = choices[selected] ?? { title: placeholder };
  const content = (choice: Choice, isChosen = false) => (
    <>
      {choice.avatar !== undefined && <Avatar address={choice.avatar} size={20} />}
      <AppText numberOfLines={1} tone={isChosen ? 'theme' : 'main'} style={{ flex: 1 }}>
        {choice.title}
      </AppText>
    </>
  );
  return (
    <>
      <InForm value>
        <Touchable
          ref={row}
          accessibilityState={{ expanded: !!at }}
          hitSlop={0}
          onPress={() => void open()}
          style={[styles.choice, { backgroundColor: colours.TagBackGroundColor }]}
        >
          {content({ title, avatar })}
          <Arrow size={16} color={colours.LightGrayTitleColor} />
        </Touchable>
      </InForm>
      {at && (
        <Hanging
          at={at}
          align="left"
          onClose={() => setAt(undefined)}
          style={{ width: at.width, backgroundColor: colours.TagBackGroundColor }}
        >
          <ScrollView>
            {choices.map((choice, index) => (
              <Touchable
                key={index}
                role="menuitem"
                accessibilityState={{ selected: index === selected }}
                hitSlop={0}
                onPress={() => {
                  setAt(undefined);
                  onChoose(index);
                }}
                style={styles.choice}
              >
                {content(choice, index === selected)}
                {index === selected && <Check size={16} color={colours.ThemeColor} />}
              </Touchable>
            ))}
          </ScrollView>
        </Hanging>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  item: { paddingVertical: 4, borderBottomWidth: 2, borderRadius: corner.s },
  choice: {
    height: 44,
    paddingHorizontal: space.m,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderRadius: corner.m,
  },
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
