/** Whether the servers can be reached, as the last request found it. */
let isLost = false;
const listeners = new Set<(isLost: boolean) => void>();

export const connection = {
  /** The user knows that they can't. */
  isLossSaid: false,
  get isLost(): boolean {
    return isLost;
  },
  /** Every request tells how it went; only a change is passed on. */
  found(lost: boolean): void {
    if (!lost) connection.isLossSaid = false;
    if (lost === isLost) return;
    isLost = lost;
    for (const listener of [...listeners]) listener(lost);
  },
  listen(listener: (isLost: boolean) => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
