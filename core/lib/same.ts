/*
 * Decides equality recursively: identical values first, then lists by position, then plain objects
 * by name. Other instances, such as two equal dates, count as different.
 */
import { isRecord } from "./record.ts";

/** Compares two JSON-like values deeply. */
export function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (Array.isArray(a)) return Array.isArray(b) && a.length === b.length && a.every((element, index) => isSame(element, b[index]));
  if (!isRecord(a) || !isRecord(b)) return false;
  const names = Object.keys(a);
  // `hasOwn` separates a missing name from an undefined value: `{ a: undefined }` differs from `{
  // b: undefined }`.
  return names.length === Object.keys(b).length && names.every((name) => Object.hasOwn(b, name) && isSame(a[name], b[name]));
}
