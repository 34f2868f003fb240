/** "missing": the messenger isn't installed, or nobody can tell. */
export type Opening = 'opened' | 'failed' | 'missing';
