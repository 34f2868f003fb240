import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { corner, floating, space, topBarHeight, useScreen } from '@/core/theme/design';
import { useEvent } from '@/core/events';
import { isLocalService, serviceOrigin } from '@/core/settings';
import { ReadablePressable } from '@/platform/voiceover';

interface TextMessage {
  to: string;
  text: string;
}

const SHOWN = 30_000;
const AGAIN = 5000;

/** Receives the local service's text messages, and reconnects after it has restarted. */
function listenToService(onMessage: (message: TextMessage) => void): () => void {
  let socket: WebSocket;
  let timer: ReturnType<typeof setTimeout>;
  const connect = () => {
    socket = new WebSocket(`${serviceOrigin.replace('http', 'ws')}/messages/live`);
    socket.onmessage = ({ data }) => onMessage(JSON.parse(String(data)) as TextMessage);
    socket.onclose = () => (timer = setTimeout(connect, AGAIN));
  };
  connect();
  return () => {
    clearTimeout(timer);
    socket.onclose = null;
    socket.close();
  };
}

/** Shows the text messages that the local service sends to phone numbers. A tap dismisses a message. */
export function LocalMessages() {
  const colours = useColours();
  const { insets } = useScreen();
  const [message, setMessage] = useState<TextMessage>();
  useEffect(() => (isLocalService ? listenToService(setMessage) : undefined), []);
  // Hides the message after the login, since its code has been used.
  useEvent('UserLoginSuccessNoti', () => setMessage(undefined));
  useEffect(() => {
    const timer = setTimeout(() => setMessage(undefined), SHOWN);
    return () => clearTimeout(timer);
  }, [message]);
  if (!message) return null;
  return (
    <View
      role="alert"
      style={{ position: 'absolute', zIndex: 200, top: insets.top + topBarHeight, left: space.m, right: space.m }}
    >
      <ReadablePressable
        accessibilityRole="button"
        onPress={() => setMessage(undefined)}
        style={{
          flexDirection: 'row',
          gap: space.m,
          padding: space.m,
          borderRadius: corner.l,
          backgroundColor: colours.ItemBackGroundColor,
          ...floating,
        }}
      >
        <View
          style={{
            width: 36,
            height: 36,
            borderRadius: corner.m,
            alignItems: 'center',
            justifyContent: 'center',
            backgroundColor: '#34C759',
          }}
        >
          <MessageSquareText size={20} color="#FFFFFF" />
        </View>
        <View style={{ flex: 1, gap: 2 }}>
          <AppText size="small" tone="light">
            {message.to}
          </AppText>
          <AppText style={{ lineHeight: 20 }}>{message.text}</AppText>
        </View>
      </ReadablePressable>
    </View>
  );
}
