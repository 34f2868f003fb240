import X from 'lucide-react-native/icons/x';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { WebFrame } from '@/platform/webview';
import { useScreen } from '@/core/theme/design';
import { readMessage } from '@/core/navigation/outsidePages';
import { useTexts } from '@/core/i18n/texts';
import { usePageLook } from '@/components/layout/usePageLook';
import { ModalContainer } from './Dialog';
import { Touchable } from '@/components/buttons/Touchable';

interface PageDialogProps {
  address?: string;
  /** The page's HTML, instead of an address. */
  html?: string;
  title: string;
  /** Called with each record that the page sends as JSON. */
  onMessage: (said: Record<string, unknown>) => void;
  onClose: () => void;
}

/** A full-screen page of an outside company, with a close button. */
export function PageDialog({ address, html, title, onMessage, onClose }: PageDialogProps) {
  const t = useTexts();
  const { insets } = useScreen();
  const withLook = usePageLook();
  const [isLoading, setLoading] = useState(true);
  return (
    <ModalContainer onClose={onClose} label={title} contentStyle={{ flex: 1 }}>
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, { justifyContent: 'center' }]}>
          <ActivityIndicator color="#FFFFFF" />
        </View>
      )}
      <WebFrame
        {...(address ? { address: withLook(address) } : { html, hasScripts: true })}
        title={title}
        onLoad={() => setLoading(false)}
        onFailure={onClose}
        onMessage={(text) => {
          const said = readMessage(text);
          if (said) onMessage(said);
        }}
      />
      <Touchable
        onPress={onClose}
        label={t('close')}
        style={{
          position: 'absolute',
          top: insets.top + 12,
          right: 12,
          padding: 8,
          borderRadius: 20,
          backgroundColor: 'rgba(0, 0, 0, 0.5)',
        }}
      >
        <X size={20} color="#FFFFFF" />
      </Touchable>
    </ModalContainer>
  );
}
