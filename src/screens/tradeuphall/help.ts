/** The number of the help article about trade-ups. */
export const HELP = 107;
