export const roundToHundredths = (amount: number) => Math.round(amount * 100) / 100;

/** Rounds halves up, also negative ones: 2.5 becomes 3, and -2.5 becomes -2. */
export const roundHalfUp = (value: number) => Math.round(value);
