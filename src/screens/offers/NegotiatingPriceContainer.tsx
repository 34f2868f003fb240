import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GoodsPicOnGradientLayer } from '@/components/goods/GoodsPicOnGradientLayer';
import { Touchable } from '@/components/buttons/Touchable';
import { Avatar } from '@/components/images/Avatar';
import { CommonSeparator } from '@/components/layout/CommonSeparator';
import { TabbedPage } from '@/components/layout/TabbedPage';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { useGame } from '@/core/account/selectedGame';
import { findBargainingMessages, type BargainingMsgEntry } from '@/core/api/bargaining';
import { getOrderCounts } from '@/core/api/orders';
import { useEvent } from '@/core/events';
import { toMoney } from '@/core/helpers/money';
import { inOneLine } from '@/core/helpers/time';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useParams } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { usePagedList } from '@/core/net/pagedList';
import { RMB } from '@/core/settings';
import { useColours } from '@/core/theme/colours';
import { space, tabularNums } from '@/core/theme/design';
import { reload } from '@/core/net/reload';
import type { BargainRole } from './params';

const types = { seller: 1, buyer: 2 } as const;
const idOf = ({ Id }: BargainingMsgEntry) => String(Id);

/** The user's conversations about prices, in one tab as seller and one as buyer. */
export default function NegotiatingPriceContainer() {
  const { from, sellerUnReadNum = false, buyerUnReadNum = false } = useParams('/NegotiatingPriceContainer') ?? {};
  const t = useTexts();
  const GameId = useGame();
  const [front, setFront] = useState<BargainRole>(from === 'sell' ? 'seller' : 'buyer');
  const [unread, setUnread] = useState({ seller: sellerUnReadNum, buyer: buyerUnReadNum });

  const countUnread = () => {
    callApi(findBargainingMessages, { GameId, MsgType: 0, PageIndex: 1, PageSize: 1 }, { quiet: true }).then(
      (answer) => {
        const type = answer?.LaterRedType;
        setUnread({ seller: type === 1 || type === 3, buyer: type === 2 || type === 3 });
      },
      () => undefined,
    );
  };
  useEvent('refreshBargainPriceList', countUnread);
  // The new message may belong to the other tab.
  useEvent('BargainMessageNoti', countUnread);
  // Updates the badges of the "Mine" tab when the page closes.
  useEffect(() => () => reload([getOrderCounts]), []);

  const newsOf = (role: BargainRole) => (unread[role] ? t('bargain_unread') : undefined);
  return (
    <TabbedPage
      header={null}
      front={front}
      onChange={setFront}
      tabs={[
        {
          name: 'seller',
          title: t('sale'),
          news: newsOf('seller'),
          draw: () => <Conversations role="seller" game={GameId} onLoad={countUnread} />,
        },
        {
          name: 'buyer',
          title: t('buy'),
          news: newsOf('buyer'),
          draw: () => <Conversations role="buyer" game={GameId} onLoad={countUnread} />,
        },
      ]}
    />
  );
}

interface ConversationsProps {
  role: BargainRole;
  game: string;
  /** Called after each loading of the rows, since the other tab may have new messages, too. */
  onLoad: () => void;
}

function Conversations({ role, game, onLoad }: ConversationsProps) {
  const page = usePage();
  const t = useTexts();
  const list = usePagedList(
    findBargainingMessages,
    { GameId: game, MsgType: types[role] },
    {
      idOf,
      scope: `${game} ${role}`,
      rowsOf: (answer) => answer?.ResultList?.PageResult,
      totalOf: (answer) => answer?.ResultList?.TotalRecord,
    },
  );

  const { answeredAt } = list;
  const tell = useEffectEvent(onLoad);
  useEffect(() => {
    if (answeredAt) tell();
  }, [answeredAt]);

  const open = (entry: BargainingMsgEntry) => {
    const read = { ...entry, IsRead: true };
    list.edit(idOf(entry), read);
    page.push('/NegotiatingPrice', {
      bargainInfo: read,
      role,
      naviTitle: role === 'seller' ? entry.BuyerName : entry.SellerName,
    });
  };
  return (
    <PagedList
      list={list}
      idOf={idOf}
      endTip={t('bargain_all_loaded')}
      empty={t('bargain_last_days')}
      renderRow={(entry) => <Row entry={entry} role={role} game={game} onTapItem={() => open(entry)} />}
    />
  );
}

interface RowProps {
  entry: BargainingMsgEntry;
  role: BargainRole;
  game: string;
  onTapItem: () => void;
}

function Row({ entry, role, game, onTapItem }: RowProps) {
  const colours = useColours();
  const t = useTexts();
  const isSeller = role === 'seller';
  const name = isSeller ? entry.BuyerName : entry.SellerName;
  return (
    <View style={{ backgroundColor: colours.ItemBackGroundColor }}>
      <Touchable
        label={[name, entry.LatestMsgContent, !entry.IsRead && t('bargain_unread')].filter(Boolean).join(', ')}
        hitSlop={0}
        onPress={onTapItem}
        style={styles.row}
      >
        <View style={styles.texts}>
          <View style={styles.person}>
            <Avatar address={undefined} size={20} />
            {!entry.IsRead && <View style={styles.dot} />}
            <AppText bold numberOfLines={1} style={styles.name}>
              {name}
            </AppText>
          </View>
          <AppText size={11} tone="light" style={tabularNums}>
            {`${t(isSeller ? 'bargain_countered' : 'bargain_called')}  ${inOneLine(entry.LatestMsgTime ?? '')}`}
          </AppText>
          <AppText size={13} tone="sub" numberOfLines={2}>
            {entry.LatestMsgContent}
          </AppText>
        </View>
        <GoodsPicOnGradientLayer
          width={88}
          height={66}
          simplify
          goodsPic={entry.Img}
          gameId={game}
          propertyList={entry.Property}
          CDTime={entry.CDTime}
          showPrice
          price={`${RMB}${toMoney(entry.SellingPrice)}`}
        />
      </Touchable>
      <CommonSeparator />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { padding: 15, flexDirection: 'row', alignItems: 'center', gap: space.m },
  texts: { flex: 1, gap: 5 },
  person: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flexShrink: 1 },
  dot: {
    position: 'absolute',
    top: -2,
    left: 14,
    width: 8,
    height: 8,
    borderRadius: 4,
    borderWidth: 1,
    borderColor: '#FFFFFF',
    backgroundColor: '#E6432D',
  },
});
