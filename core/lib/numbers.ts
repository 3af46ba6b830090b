/** Two digits behind the point at most: thirds of a day would fill the line. */
export const shortened = (amount: number) => Math.round(amount * 100) / 100;

/** Halves go up, those below zero too: 2.5 becomes 3 and -2.5 becomes -2. */
export const roundHalfUp = (value: number) => Math.round(value);
