import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { messageTime } from '@/core/helpers/timeTexts';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { corner, space, tabularNums } from '@/core/theme/design';
import type { ChatBusinessType } from './api';

/** The time above a message. */
export function ChatTimeView({ time }: { time: string }) {
  const t = useTexts();
  return (
    <AppText size="tiny" tone="light" align="center" style={tabularNums}>
      {messageTime(time, t)}
    </AppText>
  );
}

/** A notice about the service, such as the place in the queue. */
export function ChatTipView({ showContent }: { showContent: string }) {
  const colours = useColours();
  return (
    <View style={[styles.tip, { backgroundColor: colours.TagBackGroundColor }]}>
      <AppText size="small" tone="light" align="center">
        {showContent}
      </AppText>
    </View>
  );
}

interface ChatChooseQuestionTypeViewProps {
  datas: readonly ChatBusinessType[];
  selectClick: (id: string) => void;
}

/** Asks for the subject of the question, before an agent takes over. */
export function ChatChooseQuestionTypeView({ datas, selectClick }: ChatChooseQuestionTypeViewProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <View style={[styles.choice, { backgroundColor: colours.ItemBackGroundColor }]}>
      <AppText style={styles.title}>{t('chat_choose_type')}</AppText>
      {datas.map(({ Id, BusinessName }, at) => (
        <Touchable key={Id} hitSlop={0} onPress={() => selectClick(Id)} style={styles.type}>
          <AppText tone="theme">{t('chat_numbered', { number: at + 1, text: BusinessName })}</AppText>
        </Touchable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tip: { alignSelf: 'center', paddingVertical: space.xs, paddingHorizontal: space.m, borderRadius: corner.full },
  choice: { padding: space.m, borderRadius: corner.l },
  title: { lineHeight: 20, marginBottom: space.xs },
  type: { minHeight: 40, justifyContent: 'center' },
});
