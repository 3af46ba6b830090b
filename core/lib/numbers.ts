/** Halves go up, those below zero too: 2.5 becomes 3 and -2.5 becomes -2. */
export const roundHalfUp = (value: number) => Math.round(value);
