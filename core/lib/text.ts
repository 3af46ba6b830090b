/**
 * Turns loosely typed input into usable values: capitalized text, complete URLs and parsed JSON.
 * The functions keep no state, and empty input raises no error.
 */
export const firstUpper = (text: string) => text.charAt(0).toLocaleUpperCase() + text.slice(1);

export function ensureUrlScheme(url?: string | null): string | undefined {
  if (!url) return undefined;
  // Phones capitalize the first letter.
  const [scheme] = /^https?:\/\//i.exec(url) ?? [""];
  return `${scheme.toLowerCase() || "https://"}${url.slice(scheme.length)}`;
}

/** Parses JSON, or returns the fallback for invalid text. */
export function parseJsonOr<T>(text: string | null | undefined, fallback: T): T;
export function parseJsonOr(text: string | null | undefined): unknown;
export function parseJsonOr(text: string | null | undefined, fallback?: unknown) {
  if (!text) return fallback;
  try {
    return JSON.parse(text);
  } catch {
    return fallback;
  }
}

/**
 * `JSON.parse` converts its argument to text first, so null and numbers pass, but undefined does
 * not.
 */
export function isJson(value: unknown): boolean {
  try {
    JSON.parse(value as string);
    return true;
  } catch {
    return false;
  }
}
