/** For responses that only add to a result: `undefined` when one fails or takes longer, in milliseconds. The request goes on. */
export const withTimeout = <Read>(response: Promise<Read>, longest = 3000): Promise<Read | undefined> =>
  new Promise((resolve) => {
    const timer = setTimeout(() => resolve(undefined), longest);
    response.then(resolve, () => resolve(undefined)).finally(() => clearTimeout(timer));
  });
