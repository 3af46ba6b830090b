import type { Id } from "#common/api.ts";
import { personName } from "#common/personName.ts";
import { candidate } from "#common/records/candidate.ts";
import { user } from "#common/records/user.ts";
import type { Store } from "../../engine/data/store.ts";
import { settingOf } from "../../engine/settings.ts";

/** Writes names as the company does those of its employees, or of candidates, without blanks for missing parts. */
export function nameWriter(store: Store, of: "users" | "candidates"): (person: Parameters<typeof personName>[0]) => string {
  const format = settingOf(store, `${of}.formatName`);
  return (person) => personName(person, format).split(" ").filter(Boolean).join(" ");
}

// What somebody has answered may outlive them. Of who is deleted there is no name.
export const nameOfUser = (store: Store, id: Id) => nameWriter(store, "users")(store.get(user, id) ?? {});
export const nameOfCandidate = (store: Store, id: Id) => nameWriter(store, "candidates")(store.get(candidate, id) ?? {});
