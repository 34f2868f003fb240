import { createContext } from 'react';

/** The index of the surrounding row in its list. */
export const RowIndex = createContext(0);
