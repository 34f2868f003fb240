/**
 * What the shell registers for all: `routes`, `containers` and `texts`. Areas are above this folder, so their types
 * reach it by declaration merging (`declare module '@/core/register'`).
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Register {}
