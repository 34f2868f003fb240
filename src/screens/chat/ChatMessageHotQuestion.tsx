import { StyleSheet, View } from 'react-native';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { Touchable } from '@/components/buttons/Touchable';
import { AppText } from '@/components/text/AppText';
import { removeHtmlTags } from '@/core/helpers/html';
import { useTexts } from '@/core/i18n/texts';
import { useColours } from '@/core/theme/colours';
import { space } from '@/core/theme/design';
import type { ChatMessage } from './api';
import { ChatBubble } from './ChatMessageText';
import { relatedQuestions } from './content';

interface ChatMessageHotQuestionProps {
  message: ChatMessage;
  avatar: string | undefined;
  chooseQuestion: (question: string) => void;
}

/** The robot's answer with related questions. A tap sends one of them. */
export function ChatMessageHotQuestion({ message, avatar, chooseQuestion }: ChatMessageHotQuestionProps) {
  const colours = useColours();
  const t = useTexts();
  return (
    <ChatBubble avatar={avatar}>
      <AppText size={18} bold colour="#FF3D3D">
        {removeHtmlTags(message.Content, { preserveNewlines: true })}
      </AppText>
      <View>
        {relatedQuestions(message).map((question, at) => (
          <Touchable
            key={at}
            hitSlop={0}
            onPress={() => chooseQuestion(question)}
            style={[styles.question, { borderColor: colours.separatorColor }]}
          >
            <AppText style={styles.text}>{t('chat_numbered', { number: at + 1, text: question })}</AppText>
            <ChevronRight size={16} color={colours.LightGrayTitleColor} />
          </Touchable>
        ))}
      </View>
    </ChatBubble>
  );
}

const styles = StyleSheet.create({
  question: {
    minHeight: 44,
    paddingVertical: space.s,
    gap: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1, lineHeight: 20 },
});
