import { useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import { Refreshable } from '@/components/lists/Refreshable';
import { CommonLoadingEmptyView, FailedView, LoadingView } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import type { BargainingMessage } from '@/core/api/bargaining';
import { messageTime } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import type { PagedResult } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import { sideNumber } from './bargain';
import type { BargainRole } from './params';

export interface ShownMessage extends BargainingMessage {
  /** The key of the message, since messages have no ids. */
  place: string;
  /** Set for a message that the server hasn't sent. It is shown after the first `after` messages. */
  FailureMsg?: true;
  after?: number;
}

interface MessagesProps {
  list: PagedResult<ShownMessage>;
  /** The user's messages that weren't sent. */
  lost: readonly ShownMessage[];
  role: BargainRole;
  onRefresh: () => Promise<unknown>;
  /** Called when the messages have loaded, which marks them as read. */
  onRead: () => void;
}

/** The messages of a conversation, the latest at the bottom, where the list starts. */
export function Messages({ list, lost, role, onRefresh, onRead }: MessagesProps) {
  const t = useTexts();
  const scroll = useRef<ScrollView>(null);
  const own = sideNumber(role);
  const messages = [...list.rows];
  for (const message of lost) messages.splice(message.after ?? messages.length, 0, message);

  const read = useEffectEvent(onRead);
  const { answeredAt, isEnd, moreFailed, isLoading } = list;
  const loadMore = useEffectEvent(list.loadMore);
  useEffect(() => {
    if (answeredAt) read();
  }, [answeredAt]);
  // Loads all pages, since the last one contains the latest messages.
  useEffect(() => {
    if (answeredAt && !isEnd && !moreFailed) loadMore();
  }, [answeredAt, isEnd, moreFailed]);

  if (list.failure) return <FailedView failure={list.failure} onRetry={() => void list.refresh()} />;
  if (isLoading || !answeredAt) return <LoadingView />;
  return (
    <Refreshable onRefresh={onRefresh} style={styles.page}>
      {(refreshing) => (
        <ScrollView
          ref={scroll}
          refreshControl={refreshing.refreshControl}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => refreshing.onScroll?.(nativeEvent)}
          contentContainerStyle={styles.messages}
          onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
        >
          {messages.length ? (
            messages.map((message, at) => (
              <View key={message.place} style={styles.message}>
                {(at === 0 || message.IsDiffTime) && !!message.CreateTime && (
                  <AppText size="tiny" tone="light" align="center" style={tabularNums}>
                    {messageTime(message.CreateTime, t)}
                  </AppText>
                )}
                <Bubble message={message} isOwn={message.RoleType === own} />
              </View>
            ))
          ) : (
            <CommonLoadingEmptyView title={t('bargain_nothing_said')} />
          )}
        </ScrollView>
      )}
    </Refreshable>
  );
}

const OWN = '#C9DBFD';
const OWN_TEXT = '#1F2430';

function Bubble({ message: { Content, FailureMsg }, isOwn }: { message: ShownMessage; isOwn: boolean }) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.line, isOwn && styles.own]}>
      {FailureMsg && (
        <View accessible accessibilityRole="image" accessibilityLabel={t('bargain_not_sent')}>
          <CircleAlert size={16} color={colours.PriceColor} />
        </View>
      )}
      <View style={[styles.bubble, { backgroundColor: isOwn ? OWN : colours.ItemBackGroundColor }]}>
        <AppText colour={isOwn ? OWN_TEXT : undefined} style={styles.text}>
          {Content}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  messages: { flexGrow: 1, padding: space.m, gap: space.m },
  message: { gap: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  own: { justifyContent: 'flex-end' },
  bubble: { maxWidth: '74%', paddingVertical: space.s, paddingHorizontal: space.m, borderRadius: corner.l },
  text: { lineHeight: 20 },
});
