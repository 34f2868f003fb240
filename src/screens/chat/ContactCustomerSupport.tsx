import { useEffect, useState } from 'react';
import { useShared } from '@/core/shared';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import { CommonLoginEmptyView, Placeholder } from '@/components/states/placeholders';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { useQuickAction } from '@/core/net/actions';
import { useOwner } from '@/core/login/session';
import { useColours } from '@/core/theme/colours';
import { space, topBarHeight, useScreen } from '@/core/theme/design';
import { AvoidKeyboard } from '@/platform/keyboard';
import { ChatInput } from './ChatInput';
import { ChatList } from './ChatList';
import { ChatMessageHotQuestion } from './ChatMessageHotQuestion';
import { ChatMessageText } from './ChatMessageText';
import { ChatChooseQuestionTypeView, ChatTipView } from './ChatNotices';
import { Sender, type ChatEntry } from './chatRecords';
import { ChatSession } from './ChatSession';
import { additionOf, relatedQuestions } from './content';

/** The chat with customer service: a robot answers first, and an agent when the user asks for one. */
export default function ContactCustomerSupport() {
  const userId = useOwner();
  // Each user has an own dialog, so the chat remounts when the user changes.
  return userId ? <Chat key={userId} /> : <CommonLoginEmptyView clickLogin={() => Router.login()} />;
}

function Chat() {
  const colours = useColours();
  const t = useTexts();
  const page = usePage();
  const navigation = useNavigation();
  const { statusBarHeight } = useScreen();
  const [chat] = useState(() => new ChatSession(page));
  const state = useShared(chat.shown);
  useEffect(() => chat.open(), [chat]);
  useEffect(() => navigation.addListener('focus', () => chat.connectAgain()), [navigation, chat]);

  const ask = useQuickAction(chat.askRobot);
  const transfer = useQuickAction(chat.transferTo);

  const renderEntry = (entry: ChatEntry) => {
    if (entry.type === 'chooseTurnArtifical')
      return <ChatChooseQuestionTypeView datas={entry.chooseOptions} selectClick={(id) => void transfer.run(id)} />;
    const { type, message } = entry;
    const addition = additionOf(message);
    if (type === 'waitQueue')
      return <ChatTipView showContent={t('mine_support_wait_queue', { count: String(addition.number ?? '') })} />;
    if (type === 'serviceIn')
      return <ChatTipView showContent={t('mine_support_service_in_tip', { name: String(addition.NickName ?? '') })} />;
    const avatar = state.avatars[message.SenderId];
    if (message.SenderType === Sender.robot && relatedQuestions(message).length)
      return <ChatMessageHotQuestion message={message} avatar={avatar} chooseQuestion={(text) => void ask.run(text)} />;
    return <ChatMessageText message={message} isSender={message.SenderType === Sender.user} avatar={avatar} />;
  };

  const { entries, phase, isLoaded } = state;
  const isConnecting = phase === 'lost' || phase === 'connecting';
  return (
    <AvoidKeyboard offset={statusBarHeight + topBarHeight} style={styles.page}>
      {entries.length ? (
        <ChatList
          entries={entries}
          isConnecting={isConnecting}
          hasOlder={state.hasOlder}
          onOlder={chat.loadOlder}
          renderEntry={renderEntry}
        />
      ) : isLoaded && !isConnecting ? (
        <Placeholder icon={MessageCircle} title={t('chat_hello')} />
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator color={colours.LightGrayTitleColor} />
          <AppText size="small" tone="light" align="center" accessibilityLiveRegion="polite">
            {t('chat_connecting')}
          </AppText>
        </View>
      )}
      <ChatInput
        isService={state.isService}
        showTopRightBtn={state.showTopRightBtn}
        isConnected={phase === 'connected'}
        send={chat.sendText}
        selectMedia={chat.selectMedia}
        transferOrEndChat={(isEnd) => (isEnd ? chat.end() : chat.transfer())}
        onFocus={chat.markRead}
      />
    </AvoidKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { flex: 1, justifyContent: 'center', gap: space.m },
});
