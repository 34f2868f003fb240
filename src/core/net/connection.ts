/** Whether the servers can be reached, as the last request found it. */
let isLost = false;
const listeners = new Set<() => void>();

export const connection = {
  /** The user knows that they can't. */
  isLossSaid: false,
  get isLost(): boolean {
    return isLost;
  },
  /** Every request tells how it went; only the return is passed on. */
  found(lost: boolean): void {
    if (!lost) connection.isLossSaid = false;
    if (lost === isLost) return;
    isLost = lost;
    if (!lost) for (const listener of [...listeners]) listener();
  },
  /** Hears when they can be reached again. */
  onReturn(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
