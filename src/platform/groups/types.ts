/** "missing": the messenger isn't installed, or that is unknown. */
export type Opening = 'opened' | 'failed' | 'missing';
