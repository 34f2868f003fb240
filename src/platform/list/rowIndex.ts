import { createContext } from 'react';

/** The place of the surrounding row in its list. */
export const RowIndex = createContext(0);
