import type { RecordDeclaration } from "#common/record.ts";
import { fold } from "./fold.ts";
import type { Store } from "./store.ts";
import type { Stored } from "./table.ts";

export const isSameAddress = (one: string, other: string): boolean => one.trim().toLowerCase() === other.trim().toLowerCase();

/** Returns the records with an email address. Sort keys ignore diacritics, but "josé@" and "jose@" are different addresses. */
export function findByAddress<D extends RecordDeclaration & { fields: { email: { folded: true } } }>(
  store: Store,
  record: D,
  address: string,
  orderBy = "_row",
): Stored<D>[] {
  const alike = store.find(record, `email_key = ? ORDER BY ${orderBy}`, fold(address.trim()));
  return alike.filter((found) => isSameAddress(String((found as { email?: string | null }).email), address));
}
