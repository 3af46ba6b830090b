import type { RecordDeclaration } from "#common/record.ts";
import { location } from "#common/records/location.ts";
import { pick, type Kind, type Right } from "../engine/data/kind.ts";
import type { Feature } from "../engine/feature.ts";

/** What people's records show of it also to those who may not open the dictionary itself. */
const shown = (record: RecordDeclaration, read: Right, members: string[], more: Partial<Kind> = {}): Kind => ({
  record,
  read,
  reduce: (row) => pick(row, ["id", "name", ...members]),
  ...more,
});

/**
 * Dictionaries that people's records name and that no feature serves yet. One that gets a file of its own leaves this
 * list; until then the later declaration counts, which is why this feature stands first.
 */
export const dictionaries: Feature = {
  kinds: [shown(location, "locations.module.other.read", ["country", "city", "postalCode", "address"])],
};
