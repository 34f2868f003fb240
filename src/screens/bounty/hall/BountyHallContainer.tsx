import { useState } from 'react';
import { View } from 'react-native';
import { Pager } from '@/components/layout/Pager';
import { PageTabs } from '@/components/layout/PageTabs';
import { CommonLoginEmptyView } from '@/components/states/placeholders';
import { CS2 } from '@/core/account/selectedGame';
import { useTexts } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { usePagedList } from '@/core/net/pagedList';
import { useApiQuery } from '@/core/net/queries';
import { useOwner } from '@/core/login/session';
import { findBounties, findInvitations, hasNewInvitations } from '../api';
import { BountyList, BountySearchView } from '../lists';
import type { BountyInvitation, HallBounty } from '../records';
import { BountyItemView, NewBadge } from './BountyItemView';

const TABS = 40;

interface ListProps {
  searchText: string;
}

/** All bounties that can be taken. */
function BountyHallView({ searchText }: ListProps) {
  const list = usePagedList(findBounties, { SearchValue: searchText, GameId: CS2 }, { idOf: ({ ID }) => ID });
  const renderRow = (item: HallBounty) => <BountyItemView item={item} />;
  return <BountyList list={list} renderRow={renderRow} searchText={searchText} empty="bounty_none_open" />;
}

/** The user's invitations to bounties. */
function BountyInvitationViews({ searchText, onOpened }: ListProps & { onOpened: () => void }) {
  const list = usePagedList(findInvitations, { SearchValue: searchText, GameId: CS2 }, { idOf: ({ ID }) => ID });
  const { edit } = list;
  const renderRow = (item: BountyInvitation) => (
    <BountyItemView
      item={item}
      invitation={item}
      clickItem={() => {
        edit(item.ID, { IsNew: false });
        onOpened();
      }}
    />
  );
  return <BountyList list={list} renderRow={renderRow} searchText={searchText} empty="bounty_none_invited" />;
}

/** The hall: all open bounties, and the user's invitations. */
export function BountyHallContainer() {
  const t = useTexts();
  const user = useOwner();
  const [index, setIndex] = useState(0);
  const [searchText, setSearchText] = useState('');
  const news = useApiQuery(hasNewInvitations, undefined, { quiet: true, when: !!user });
  const isNew = !!user && !!news.data?.ShowState;
  return (
    <View style={{ flex: 1 }}>
      <BountySearchView content={searchText} search={setSearchText} />
      <View style={{ height: TABS }}>
        <PageTabs
          tabs={[
            { title: t('sj_hall_labe') },
            {
              title: t('sj_replace_invation'),
              ...(isNew && { more: <NewBadge />, note: t('bounty_new_invitations') }),
            },
          ]}
          index={index}
          onPress={setIndex}
          height={TABS}
        />
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        pages={[
          () => <BountyHallView searchText={searchText} />,
          () =>
            user ? (
              <BountyInvitationViews searchText={searchText} onOpened={() => void news.refresh()} />
            ) : (
              <CommonLoginEmptyView clickLogin={() => Router.login()} />
            ),
        ]}
      />
    </View>
  );
}
