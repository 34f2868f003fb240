/** The help article about lucky furnaces. */
export const HELP = 130;
