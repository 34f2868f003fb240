/** Resolves after so many milliseconds. */
export const pause = (time: number): Promise<void> => new Promise((resolve) => void setTimeout(resolve, time));
