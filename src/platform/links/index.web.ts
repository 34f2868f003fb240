/** The app shows the names of its screens as addresses: only a share link was typed or followed. */
const link = location.pathname.startsWith('/share/') ? location.href : null;

// It leaves the address bar at once, also that of the window round the app, so that a reload doesn't open it again.
if (link) {
  for (const each of new Set([self, top ?? self])) {
    try {
      each.history.replaceState(null, '', '/');
    } catch {
      // The app stands in a frame of somebody else's page, whose address is his.
    }
  }
}

export const startLink = async (): Promise<string | null> => link;

/** A followed link loads the page anew. */
export const onLink = (_listener: (link: string) => void) => (): void => undefined;
