import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import { Touchable } from '@/components/buttons/Touchable';
import { Pager } from '@/components/layout/Pager';
import { AppText } from '@/components/text/AppText';
import { unread, useCounts } from '@/core/account/counts';
import { useLatestUser } from '@/core/account/loaders';
import { isInTeam } from '@/core/account/programme';
import { HandleSingleTap } from '@/core/helpers/tap';
import { CommonE6432D, useColours } from '@/core/theme/colours';
import { topBarHeight, useScreen } from '@/core/theme/design';
import { useUser } from '@/core/login/session';
import { useTexts } from '@/core/i18n/texts';
import { frontPage } from '@/core/navigation/page';
import { Router, useParams } from '@/core/navigation/router';
import { SystemMessageList, TransactionInfoList } from './MessageList';

interface TitleProps {
  title: string;
  isChosen?: boolean;
  hasNews: boolean;
  onPress: () => void;
}

function Title({ title, isChosen = false, hasNews, onPress }: TitleProps) {
  const t = useTexts();
  return (
    <Touchable
      role="tab"
      accessibilityState={{ selected: isChosen }}
      label={hasNews ? t('new_messages', { name: title }) : title}
      hitSlop={0}
      onPress={onPress}
      style={styles.title}
    >
      <AppText size={isChosen ? 'title' : 'large'} bold={isChosen} tone={isChosen ? 'main' : 'sub'}>
        {title}
      </AppText>
      {hasNews && <View style={styles.dot} />}
    </Touchable>
  );
}

const openTeamNews = () => frontPage().push('/SPBTeamNews');

/** The tabs with trade messages and system messages. Members of a team also have a link to its news. */
export default function TransInformationNew() {
  const { tradeNumber = 0, systemNum = 0, groupNumber = 0, groupStatus } = useParams('/TransInformationNew') ?? {};
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  const { counts } = useCounts();
  useLatestUser();
  const hasTeam = isInTeam(useUser());
  const [index, setIndex] = useState(!tradeNumber && systemNum > 0 ? 1 : 0);

  const hasNews = (kind: keyof typeof unread) => !!counts && unread[kind](counts) > 0;

  // Opens the team's news at once if there is nothing else to read. Also checks the current counts, since the parameters may be outdated after a
  // browser reload.
  const [goesOn] = useState(
    !tradeNumber && !systemNum && groupNumber > 0 && hasNews('team') && Number(groupStatus) === 1,
  );
  useEffect(() => {
    if (goesOn) openTeamNews();
  }, [goesOn]);

  return (
    <View style={[styles.page, { paddingTop: insets.top, backgroundColor: colours.ItemBackGroundColor }]}>
      <View accessibilityRole="tablist" style={styles.bar}>
        <Touchable label={t('back')} hitSlop={0} onPress={() => Router.pop()} style={styles.back}>
          <ArrowLeft size={22} color={colours.MainTitleColor} />
        </Touchable>
        <Title
          title={t('mine_message_trade')}
          isChosen={index === 0}
          hasNews={hasNews('trade')}
          onPress={() => setIndex(0)}
        />
        <Title
          title={t('mine_message_system')}
          isChosen={index === 1}
          hasNews={hasNews('system')}
          onPress={() => setIndex(1)}
        />
        {hasTeam && (
          <Title
            title={t('mine_message_group')}
            hasNews={hasNews('team')}
            onPress={() => HandleSingleTap(openTeamNews)}
          />
        )}
      </View>
      <Pager
        index={index}
        onChange={setIndex}
        onSwipePastEnd={hasTeam ? openTeamNews : undefined}
        pages={[() => <TransactionInfoList />, () => <SystemMessageList />]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: {
    height: topBarHeight,
    paddingHorizontal: 44,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: 8,
  },
  back: { position: 'absolute', left: 0, width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  title: { height: 44, paddingHorizontal: 10, justifyContent: 'center' },
  dot: {
    position: 'absolute',
    top: 9,
    right: 2,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: CommonE6432D,
  },
});
