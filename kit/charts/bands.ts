/** Divides an axis into bands of equal width, in whole pixels for sharp edges. Gaps are shares of the distance between two bands. */
export function bandsOf(count: number, length: number, innerGap: number, outerGap = 0) {
  const step = Math.floor(length / Math.max(1, count - innerGap + outerGap * 2));
  const first = Math.round((length - step * (count - innerGap)) / 2);
  return { step, width: Math.round(step * (1 - innerGap)), startOf: (index: number) => first + step * index };
}
