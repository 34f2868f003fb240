const handlers: (() => boolean)[] = [];

/** In a browser the Escape key closes what lies on top. Who came last is asked first. */
export function onBackKey(handle: () => boolean): () => void {
  handlers.push(handle);
  return () => void handlers.splice(handlers.lastIndexOf(handle), 1);
}

addEventListener('keydown', (event) => {
  if (event.key === 'Escape') handlers.findLast((handle) => handle());
});
