/** The address that was opened, if it is a share link. The app's own addresses are route names. */
const link = location.pathname.startsWith('/share/') ? location.href : null;

// Removes the link from the address bar, also in a surrounding window, so that a reload doesn't open it again.
if (link) {
  for (const each of new Set([self, top ?? self])) {
    try {
      each.history.replaceState(null, '', '/');
    } catch {
      // The surrounding window belongs to another site.
    }
  }
}

export const startLink = async (): Promise<string | null> => link;

/** Opening a link reloads the page. */
export const onLink = (_listener: (link: string) => void) => (): void => undefined;
