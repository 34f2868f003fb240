/** Calls the listener whenever the browser loses its connection. */
export function onConnectionLost(listener: () => void): () => void {
  addEventListener('offline', listener);
  return () => removeEventListener('offline', listener);
}
