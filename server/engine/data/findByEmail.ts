import type { RecordDeclaration } from "#common/record.ts";
import { fold } from "./fold.ts";
import type { Store } from "./store.ts";
import type { Stored } from "./table.ts";

export const isSameEmail = (one: string, other: string): boolean => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Returns the records with an email address. Sort keys ignore diacritics, but "josé@" and "jose@" are different addresses. */
export function findByEmail<D extends RecordDeclaration & { fields: { email: { folded: true } } }>(
  store: Store,
  record: D,
  email: string,
  orderBy = "_row",
): Stored<D>[] {
  const candidates = store.find(record, `email_key = ? ORDER BY ${orderBy}`, fold(email.trim()));
  return candidates.filter((found) => isSameEmail(String((found as { email?: string | null }).email), email));
}
