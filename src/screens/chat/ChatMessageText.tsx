import { lazy, Suspense, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/images/Avatar';
import { AppText } from '@/components/text/AppText';
import { ServerHtml } from '@/components/text/ServerHtml';
import { useTexts } from '@/core/i18n/texts';
import { usePage } from '@/core/navigation/page';
import { useUser } from '@/core/login/session';
import { LightThemeColors, useColours } from '@/core/theme/colours';
import { corner, space, useScreen } from '@/core/theme/design';
import { SourcePicture } from '@/platform/picture';
import type { VideoPlayerProps } from '@/platform/video/types';
import type { ChatMessage } from './api';
import { ChatHtmlPicture, ChatMessageBigImage } from './ChatMessageBigImage';
import { handleImageAndTextContent, handleMsgContent, type Piece } from './content';
import { customEmojiMap, emojiMap } from './emoji';

/** Replaces the video player in older builds of the phone app, which lack its native module. */
const VideoLink = ({ address, label }: VideoPlayerProps) => {
  const page = usePage();
  return (
    <AppText
      tone="theme"
      accessibilityRole="link"
      onPress={() => page.push('/CommonWebView', { title: '', url: address })}
    >
      {label}
    </AppText>
  );
};

const VideoPlayer = lazy(() =>
  import('@/platform/video').then(
    (loaded) => ({ default: loaded.VideoPlayer }),
    () => ({ default: VideoLink }),
  ),
);

const OWN = '#C9DBFD';
const OWN_TEXT = '#1E2023';
const AVATAR = 40;
const VIDEO = 200;

interface ChatBubbleProps {
  avatar: string | null | undefined;
  isSender?: boolean;
  /** Whether the content is a picture or video, which needs no background. */
  isBare?: boolean;
  children: ReactNode;
}

/** A message with the sender's picture. The user's own messages are on the right. */
export function ChatBubble({ avatar, isSender = false, isBare = false, children }: ChatBubbleProps) {
  const colours = useColours();
  return (
    <View style={[styles.row, isSender && styles.own]}>
      <Avatar address={avatar} size={AVATAR} />
      <View
        style={[
          styles.content,
          !isBare && [styles.bubble, { backgroundColor: isSender ? OWN : colours.ItemBackGroundColor }],
        ]}
      >
        {children}
      </View>
    </View>
  );
}

interface ChatMessageTextProps {
  message: ChatMessage;
  /** Whether the user has sent the message. */
  isSender: boolean;
  avatar: string | undefined;
}

export function ChatMessageText({ message, isSender, avatar }: ChatMessageTextProps) {
  const colours = useColours();
  const ownAvatar = useUser()?.UserHead;
  const colour = isSender ? OWN_TEXT : colours.MainTitleColor;
  const isBare = message.ContentType !== 4 && !handleMsgContent(message).line.length;
  return (
    <ChatBubble isSender={isSender} isBare={isBare} avatar={isSender ? ownAvatar : avatar}>
      {message.ContentType === 4 ? (
        <RichText html={message.Content} colour={colour} />
      ) : (
        <PlainContent
          message={message}
          colour={colour}
          linkColour={isSender ? LightThemeColors.ThemeColor : colours.ThemeColor}
        />
      )}
    </ChatBubble>
  );
}

function RichText({ html, colour }: { html: string; colour: string }) {
  const page = usePage();
  const { width } = useScreen();
  return (
    <ServerHtml
      html={handleImageAndTextContent(html)}
      width={width}
      colour={colour}
      Picture={ChatHtmlPicture}
      onLink={(url) => page.push('/CommonWebView', { title: '', url })}
    />
  );
}

interface PlainContentProps {
  message: ChatMessage;
  colour: string;
  linkColour: string;
}

function PlainContent({ message, colour, linkColour }: PlainContentProps) {
  const t = useTexts();
  const { line, pictures, video } = handleMsgContent(message);
  return (
    <>
      {video && (
        <Suspense fallback={<View style={styles.video} />}>
          <VideoPlayer address={video} width={VIDEO} height={VIDEO} label={t('chat_video')} />
        </Suspense>
      )}
      {line.length > 0 && (
        <AppText selectable colour={colour} style={styles.text}>
          {line.map((piece, at) => (
            <PieceView key={at} piece={piece} colour={linkColour} />
          ))}{' '}
        </AppText>
      )}
      {pictures.map((address, at) => (
        <ChatMessageBigImage key={at} message={address} additionContent={message.AdditionContent} />
      ))}
    </>
  );
}

const SMALL = 21;
const LARGE = 128;

function PieceView({ piece: { kind, text }, colour }: { piece: Piece; colour: string }) {
  const page = usePage();
  if (kind === 'link')
    return (
      <AppText
        colour={colour}
        accessibilityRole="link"
        onPress={() => page.push('/BindSteamViewDetail', { isService: true, urlValue: text })}
      >
        {text}
      </AppText>
    );
  const small = kind === 'emoji' ? emojiMap.get(text) : undefined;
  const source = small ?? (kind === 'emoji' ? customEmojiMap.get(text) : undefined);
  if (!source) return text;
  const side = small ? SMALL : LARGE;
  return (
    <SourcePicture
      source={source}
      fit="contain"
      label={text.slice(2, -1).replace(/_kf$/, '').replaceAll('_', ' ')}
      style={{ width: side, height: side, verticalAlign: 'middle' } as object}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s, paddingRight: AVATAR + space.s },
  own: { flexDirection: 'row-reverse', paddingRight: 0, paddingLeft: AVATAR + space.s },
  content: { flexShrink: 1, minHeight: AVATAR, justifyContent: 'center', gap: space.s },
  bubble: {
    paddingVertical: space.s,
    paddingHorizontal: space.m,
    borderRadius: corner.l,
  },
  text: { lineHeight: 22 },
  video: { width: VIDEO, height: VIDEO },
});
