import { useEffect, useEffectEvent, useId, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { PagedList } from '@/components/lists/PagedList';
import { AppText } from '@/components/text/AppText';
import { emit } from '@/core/events';
import { MessageInfoTime } from '@/core/helpers/timeTexts';
import { callApi } from '@/core/net/callApi';
import { usePagedList } from '@/core/net/pagedList';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { findMessages, markAsRead, type CentreMessage } from './api';
import { isPriceCut, splitNames, titleOf } from './message';

const idOf = ({ Id }: CentreMessage) => String(Id);
const paging = (pageIndex: number, pageSize: number) => ({ pageIndex, pageSize });

interface LineProps {
  text: string;
  /** Whether the text contains the name of an item, which is shown in bold. Other texts may contain quotation marks, too. */
  isAboutItem: boolean;
}

/** The text of a message. */
function Line({ text, isAboutItem }: LineProps) {
  const parts = isAboutItem ? splitNames(text) : [text];
  return (
    <AppText size={15} tone={parts.length > 1 ? 'sub' : 'main'} style={styles.content}>
      {parts.map((part, at) =>
        at % 2 ? (
          <AppText key={at} size={15} bold>
            {part}
          </AppText>
        ) : (
          part
        ),
      )}
    </AppText>
  );
}

function Row({ message, kind }: { message: CentreMessage; kind: '1' | '2' }) {
  const page = usePage();
  const colours = useColours();
  const t = useTexts();
  const id = idOf(message);
  return (
    <Touchable
      hitSlop={0}
      onPress={() =>
        kind === '1' ? page.push('/TransInformationDetail', { id }) : page.push('/SystemMessageDetails', { id })
      }
      style={[styles.row, { backgroundColor: colours.ItemBackGroundColor, borderColor: colours.separatorColor }]}
    >
      <View style={styles.text}>
        <AppText size="small" tone="light">
          {MessageInfoTime(message.CreateTime, t)}
        </AppText>
        <Line
          text={kind === '1' ? (message.Content ?? '') : titleOf(message, t)}
          isAboutItem={kind === '1' || isPriceCut(message)}
        />
      </View>
      <ChevronRight size={18} color={colours.SubLightGrayTitleColor} />
    </Touchable>
  );
}

/** The trade messages ("1") or the system messages ("2"). Marks them as read once the first page has loaded. */
function MessageList({ kind }: { kind: '1' | '2' }) {
  // A unique scope bypasses the cache: a cached list would mark messages as read that it doesn't show.
  const scope = useId();
  const list = usePagedList(findMessages, { msgType: kind }, { idOf, paging, scope });
  // Runs once for each new message instead of each response, since marking messages as read also reloads the list.
  const latest = list.first && (list.rows[0] ? idOf(list.rows[0]) : '');
  const seen = useRef<string>(undefined);
  const read = useEffectEvent(async () => {
    if (latest === undefined || latest === seen.current) return;
    await callApi(markAsRead, { enumMsgType: kind }, { quiet: true });
    seen.current = latest;
    emit('readList', kind);
  });
  useEffect(() => void read().catch(() => undefined), [latest, list.answeredAt]);
  return <PagedList list={list} idOf={idOf} renderRow={(message) => <Row message={message} kind={kind} />} />;
}

export const TransactionInfoList = () => <MessageList kind="1" />;
export const SystemMessageList = () => <MessageList kind="2" />;

const styles = StyleSheet.create({
  row: { padding: 15, gap: space.m, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 0.5 },
  text: { flex: 1, gap: 6 },
  content: { lineHeight: 21 },
});
