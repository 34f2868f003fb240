import { useState, type ReactNode } from 'react';
import { Linking, Platform, View } from 'react-native';
import { WebFrame } from '@/platform/webview';
import { frontPage } from '@/core/navigation/page';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { getExclusiveContact } from '../api';

/**
 * Opens the user's personal contact at customer service. The page redirects to a messenger, so phones load it in an invisible frame. Browsers
 * only allow the redirect in a window.
 */
export function useExclusiveContact(): { open: () => Promise<void>; frame: ReactNode } {
  const [page, setPage] = useState({ address: '', times: 0 });
  const open = async () => {
    const from = frontPage();
    const [address] = (await callApi(getExclusiveContact)) ?? [];
    if (!address) throw emptyResponse();
    if (!from.isInFront()) return;
    if (Platform.OS === 'web') await Linking.openURL(address);
    else setPage({ address, times: page.times + 1 });
  };
  const frame = !!page.address && (
    <View style={{ position: 'absolute', bottom: -1, width: 0.1, height: 0.1 }}>
      <WebFrame key={page.times} address={page.address} title="" />
    </View>
  );
  return { open, frame };
}
