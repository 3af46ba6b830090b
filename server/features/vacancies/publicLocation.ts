import type { Id } from "#common/api.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { linkRows } from "../../engine/data/links.ts";
import type { Store } from "../../engine/data/store.ts";

type PublicLocation = { country: string | null; city: string | null };

/** Returns where the vacancy's office is, or nulls if it has none or several. */
export function publicLocationOf(store: Store, id: Id): PublicLocation {
  const offices = store.all<PublicLocation>(
    `SELECT country, city FROM location JOIN ${linkRows(vacancy, "locations")} ON location.id = linked WHERE owner = ? LIMIT 2`,
    id,
  );
  return offices.length === 1 ? { ...offices[0]! } : { country: null, city: null };
}
