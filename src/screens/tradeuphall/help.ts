/** The article that explains trade-ups. */
export const HELP = 107;
