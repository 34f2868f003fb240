import { useState } from 'react';

interface Asked<Kind> {
  kind: Kind;
  /** The server's message, where it gives one. */
  text?: string;
  answer: (isYes: boolean) => void;
}

/** Lets an action ask the user something and go on with the answer. The screen renders `asked` as a dialog. */
export function useQuestion<Kind extends string>() {
  const [asked, setAsked] = useState<Asked<Kind>>();
  const ask = (kind: Kind, text?: string) =>
    new Promise<boolean>((resolve) => {
      const question: Asked<Kind> = {
        kind,
        text,
        answer: (isYes) => {
          // Its dialog may answer again after it was closed, once a response has come.
          setAsked((now) => (now === question ? undefined : now));
          resolve(isYes);
        },
      };
      setAsked(question);
    });
  return { asked, ask };
}
