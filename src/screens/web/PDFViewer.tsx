import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useHeader } from '@/components/layout/useHeader';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { useEntrance } from '@/components/overlays/Backdrop';
import { shownFailure } from '@/core/net/callApi';
import { useParams } from '@/core/navigation/router';
import { useScreen } from '@/core/theme/design';
import { PdfView } from '@/platform/pdf';
import { pageAddress } from './pageAddress';

export interface PdfParams {
  url: string;
  title?: string;
}

/** Shows a PDF, such as a contract. */
export default function PDFViewer() {
  const { url, title = '' } = useParams('/PDFViewer');
  const { insets } = useScreen();
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const opacity = useEntrance(250);
  useHeader({ title });
  if (!url || state === 'failed') return <FailedView failure={shownFailure()} onRetry={() => setState('loading')} />;
  return (
    <Animated.View style={{ flex: 1, paddingBottom: insets.bottom, opacity }}>
      <PdfView
        address={pageAddress(url)}
        title={title}
        onLoad={() => setState('shown')}
        onFailure={() => setState('failed')}
      />
      {state === 'loading' && (
        <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
          <LoadingView />
        </View>
      )}
    </Animated.View>
  );
}
