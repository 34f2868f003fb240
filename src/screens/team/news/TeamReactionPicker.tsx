import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Smile from 'lucide-react-native/icons/smile';
import { Touchable } from '@/components/buttons/Touchable';
import { Floating } from '@/components/overlays/Floating';
import { AppText } from '@/components/text/AppText';
import { useTexts } from '@/core/i18n/texts';
import { Common2F3043, CommonWhite } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import type { QuickReply } from './api';
import { EmojiTable } from './emojis';

export type ReactionTab = 'emoji' | 'text';

interface PickerProps {
  /** The position of the button that has opened the picker. */
  at: { x: number; y: number };
  tab: ReactionTab;
  onTab: (tab: ReactionTab) => void;
  replies: readonly QuickReply[];
  clickEmoji: (emoji: string) => void;
  clickText: (reply: QuickReply) => void;
  onClose: () => void;
}

const [WIDTH, HEIGHT, BUTTON] = [300, 210, 28];

/** Emojis and quick replies next to the button, or above it if there is no room below. */
export function TeamReactionPicker({ at, tab, onTab, replies, clickEmoji, clickText, onClose }: PickerProps) {
  const t = useTexts();
  const { width, height } = useScreen();
  const [top] = useState(height - at.y > HEIGHT + BUTTON + 10 ? at.y + BUTTON : at.y - HEIGHT - 6);
  const left = Math.max(10, Math.min(at.x < width / 2 ? 20 : width - WIDTH - 20, width - WIDTH - 10));
  const tabs = [
    { name: 'emoji', icon: Smile, title: t('spb_all_emotes') },
    { name: 'text', icon: MessageSquareText, title: t('spb_all_text') },
  ] as const;
  return (
    <Floating role="dialog" label={t('spb_react')} onClose={onClose} style={{ top, left, width: WIDTH }}>
      <View style={styles.panel}>
        <View role="tablist" style={styles.tabs}>
          {tabs.map(({ name, icon: Icon, title }) => (
            <Touchable
              key={name}
              role="tab"
              label={title}
              accessibilityState={{ selected: tab === name }}
              hitSlop={0}
              onPress={() => onTab(name)}
              style={[styles.tab, tab === name && styles.chosen]}
            >
              <Icon size={20} color={CommonWhite} />
            </Touchable>
          ))}
        </View>
        <ScrollView contentContainerStyle={styles.grid}>
          {tab === 'emoji'
            ? EmojiTable.map(({ emoji }) => (
                <Touchable key={emoji} label={emoji} hitSlop={0} onPress={() => clickEmoji(emoji)} style={styles.emoji}>
                  <AppText size={22} colour={CommonWhite}>
                    {emoji}
                  </AppText>
                </Touchable>
              ))
            : replies.map((reply) => (
                <Touchable
                  key={reply.Id}
                  hitSlop={0}
                  onPress={() => clickText(reply)}
                  style={[styles.reply, { backgroundColor: reply.Background || Common2F3043 }]}
                >
                  <AppText size="small" numberOfLines={1} colour={reply.Color || CommonWhite}>
                    {reply.Content}
                  </AppText>
                </Touchable>
              ))}
        </ScrollView>
      </View>
    </Floating>
  );
}

const styles = StyleSheet.create({
  panel: { height: HEIGHT, borderRadius: 10, overflow: 'hidden', backgroundColor: '#14151C' },
  tabs: { height: 44, flexDirection: 'row' },
  tab: { width: 60, alignItems: 'center', justifyContent: 'center' },
  chosen: { backgroundColor: 'rgba(255, 255, 255, 0.14)' },
  grid: { padding: space.s, flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  emoji: { width: 43, height: 40, alignItems: 'center', justifyContent: 'center' },
  reply: {
    width: 91,
    height: 40,
    paddingHorizontal: 6,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
