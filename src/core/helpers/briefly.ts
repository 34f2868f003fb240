const LONGEST = 3000;

/** For responses that only add to a result: `undefined` when one fails or takes too long. The request goes on. */
export const briefly = <Read>(response: Promise<Read>): Promise<Read | undefined> =>
  new Promise((resolve) => {
    const timer = setTimeout(() => resolve(undefined), LONGEST);
    response.then(resolve, () => resolve(undefined)).finally(() => clearTimeout(timer));
  });
