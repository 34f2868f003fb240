import { addNetworkStateListener } from 'expo-network';

/** Calls the listener whenever the phone loses its connection. */
export function onConnectionLost(listener: () => void): () => void {
  const subscription = addNetworkStateListener(({ isConnected }) => void (isConnected === false && listener()));
  return () => subscription.remove();
}
