import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { AppText } from '@/components/text/AppText';
import { useColours } from '@/core/theme/colours';
import { space, useScreen } from '@/core/theme/design';
import { useTexts } from '@/core/i18n/texts';
import type { CentreMessage } from './api';

interface MessageTextProps {
  message: CentreMessage;
  title?: string;
  /** Opens the subject of the message. Without it, there is no button. */
  onOpen?: () => void;
  isBusy?: boolean;
}

/** A message in plain text. */
export function MessageText({ message, title, onOpen, isBusy }: MessageTextProps) {
  const colours = useColours();
  const t = useTexts();
  const { insets } = useScreen();
  return (
    <ScrollView
      style={{ backgroundColor: colours.ItemBackGroundColor }}
      contentContainerStyle={[styles.page, { paddingBottom: insets.bottom + space.xl }]}
    >
      {!!title && (
        <AppText size={18} bold accessibilityRole="header" style={styles.title}>
          {title}
        </AppText>
      )}
      <AppText size={15} selectable style={styles.content}>
        {message.Content}
      </AppText>
      <AppText size="small" tone="light">
        {message.CreateTime}
      </AppText>
      {onOpen && (
        <Button title={t('mine_message_watch_detail')} isBusy={isBusy} onPress={onOpen} style={styles.button} />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: 15, gap: space.s },
  title: { lineHeight: 26 },
  content: { lineHeight: 24 },
  button: { marginTop: space.xl },
});
