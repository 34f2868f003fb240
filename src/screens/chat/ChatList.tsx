import { useRef, type ReactNode } from 'react';
import { ActivityIndicator, Platform, ScrollView, StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { Refreshable } from '@/components/lists/Refreshable';
import { AppText } from '@/components/text/AppText';
import { pause } from '@/core/helpers/pause';
import { useTexts } from '@/core/i18n/texts';
import { useQuickAction } from '@/core/net/actions';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space } from '@/core/theme/design';
import { ChatTimeView } from './ChatNotices';
import { hasTime, type ChatEntry } from './chatRecords';

interface ChatListProps {
  entries: readonly ChatEntry[];
  isConnecting: boolean;
  hasOlder: boolean;
  onOlder: () => Promise<void>;
  renderEntry: (entry: ChatEntry) => ReactNode;
}

/** Within this distance from the end, the list scrolls to new messages. */
const NEAR = 120;
/** Loading older messages takes at least this long, so that the spinner is visible. */
const MOMENT = 500;

/** The messages, the latest at the bottom. The list starts there, and older messages load above without moving the others. */
export function ChatList({ entries, isConnecting, hasOlder, onOlder, renderEntry }: ChatListProps) {
  const colours = useColours();
  const t = useTexts();
  const scroll = useRef<ScrollView>(null);
  const place = useRef({ offset: 0, view: 0, content: 0, isAtEnd: true, first: '', last: '' });

  const older = useQuickAction(() => Promise.all([onOlder(), pause(MOMENT)]));

  const onScroll = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    const { content, view } = place.current;
    place.current.offset = contentOffset.y;
    // Ignores scroll events with a new size until `onContentSizeChange` and `onLayout` have handled it: they would seem to be away from the end.
    if (Math.abs(contentSize.height - content) < 2 && Math.abs(layoutMeasurement.height - view) < 2)
      place.current.isAtEnd = contentSize.height - layoutMeasurement.height - contentOffset.y < NEAR;
  };
  const toEnd = () => scroll.current?.scrollToEnd({ animated: false });
  const onContentSizeChange = (_width: number, height: number) => {
    const { offset, content, isAtEnd, first, last } = place.current;
    const newest = entries.at(-1);
    const [nowFirst, nowLast] = [entries[0]?.key ?? '', newest?.key ?? ''];
    Object.assign(place.current, { content: height, first: nowFirst, last: nowLast });
    const isOwn = !!newest && 'message' in newest && newest.message.SenderType === 0;
    if (last && last === nowLast && first !== nowFirst) {
      // On phones, `maintainVisibleContentPosition` does this.
      if (Platform.OS === 'web') scroll.current?.scrollTo({ y: offset + height - content, animated: false });
    } else if (isAtEnd || (last !== nowLast && isOwn)) toEnd();
  };

  return (
    <View style={styles.page}>
      <Refreshable onRefresh={older.run} hasButton style={styles.page}>
        {(refreshing) => (
          <ScrollView
            ref={scroll}
            refreshControl={refreshing.refreshControl}
            scrollEventThrottle={32}
            keyboardShouldPersistTaps="handled"
            maintainVisibleContentPosition={{ minIndexForVisible: 1 }}
            onScroll={({ nativeEvent }) => {
              onScroll(nativeEvent);
              refreshing.onScroll?.(nativeEvent);
            }}
            // Scrolls to the end again when the keyboard has made the list smaller.
            onLayout={({ nativeEvent }) => {
              place.current.view = nativeEvent.layout.height;
              if (place.current.isAtEnd) toEnd();
            }}
            onContentSizeChange={onContentSizeChange}
            style={styles.list}
            contentContainerStyle={styles.messages}
          >
            <Touchable disabled={older.isBusy || !hasOlder} onPress={() => void older.run()} style={styles.older}>
              <AppText size="small" tone={hasOlder && !older.isBusy ? 'theme' : 'light'}>
                {t(hasOlder ? 'chat_older' : 'no_more_data')}
              </AppText>
            </Touchable>
            {entries.map((entry, at) => (
              <View key={entry.key} style={styles.entry}>
                {hasTime(entry, entries[at - 1]) && <ChatTimeView time={entry.CreateTime} />}
                {renderEntry(entry)}
              </View>
            ))}
          </ScrollView>
        )}
      </Refreshable>
      {isConnecting && (
        <View
          accessibilityLiveRegion="polite"
          style={[styles.connecting, floating, { backgroundColor: colours.FloatingColor }]}
        >
          <ActivityIndicator size="small" color={colours.ThemeColor} />
          <AppText size="small" tone="sub">
            {t('chat_connecting')}
          </AppText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  // Turns off the browser's own scroll anchoring, which would move the list a second time.
  list: { overflowAnchor: 'none' } as object,
  messages: { flexGrow: 1, padding: space.m, gap: space.l },
  entry: { gap: space.s },
  older: { alignSelf: 'center', minHeight: 32, paddingHorizontal: space.l, justifyContent: 'center' },
  connecting: {
    position: 'absolute',
    top: space.s,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingVertical: space.s,
    paddingHorizontal: space.l,
    borderRadius: corner.full,
  },
});
