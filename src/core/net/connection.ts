/** Whether the last request got no response. */
let isLost = false;
const listeners = new Set<() => void>();

export const connection = {
  /** The user has seen a message about it. */
  isLossSaid: false,
  get isLost(): boolean {
    return isLost;
  },
  /** Every request reports its result here. Listeners run when the connection is back. */
  found(lost: boolean): void {
    if (!lost) connection.isLossSaid = false;
    if (lost === isLost) return;
    isLost = lost;
    if (!lost) for (const listener of [...listeners]) listener();
  },
  /** Runs the listener whenever the connection is back. Returns how to stop it. */
  onReturn(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
