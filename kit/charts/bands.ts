/** Divides an axis into bands of equal width, with gaps relative to it. Rounded to whole pixels for sharp edges. */
export function bandsOf(count: number, length: number, between: number, around = 0) {
  const step = Math.floor(length / Math.max(1, count - between + around * 2));
  const first = Math.round((length - step * (count - between)) / 2);
  return { step, width: Math.round(step * (1 - between)), startOf: (index: number) => first + step * index };
}
