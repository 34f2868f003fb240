/** The article that explains lucky furnaces. */
export const HELP = 130;
