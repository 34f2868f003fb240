import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedView, LoadingView } from '@/components/states/placeholders';
import { WebPageSpace } from '@/platform/keyboard';
import { WebFrame, type WebFrameHandle } from '@/platform/webview';
import { serviceOrigin, WEBSITE } from '@/core/settings';
import type { WebFrameProps } from '@/platform/webview/types';
import { usePageLook } from './usePageLook';

type PageFrameProps = Omit<WebFrameProps, 'onLoad' | 'onFailure' | 'style'>;

const isOurs = (address: string): boolean =>
  [serviceOrigin, WEBSITE].some((origin) => address.startsWith(`${origin}/`));

/** A web page with its spinner, and with "try again" where a phone can't load it. */
export function PageFrame({ ref, address, ...page }: PageFrameProps) {
  const withLook = usePageLook();
  const frame = useRef<WebFrameHandle>(null);
  useImperativeHandle(ref, () => frame.current!, []);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  return (
    <WebPageSpace style={styles.all}>
      <WebFrame
        {...page}
        address={address && isOurs(address) ? withLook(address) : address}
        ref={frame}
        onLoad={() => setState('loaded')}
        onFailure={() => setState('failed')}
        style={state === 'failed' && styles.hidden}
      />
      {state === 'loading' && (
        <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
          <LoadingView />
        </View>
      )}
      {state === 'failed' && (
        <View style={StyleSheet.absoluteFill}>
          <FailedView
            onRetry={() => {
              setState('loading');
              frame.current?.reload();
            }}
          />
        </View>
      )}
    </WebPageSpace>
  );
}

const styles = StyleSheet.create({ all: { flex: 1 }, hidden: { opacity: 0 } });
