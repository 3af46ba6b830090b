/*
 * Declares offices as a resource: who may read and change them, how lists are filtered and sorted,
 * what other users still see, and when an office may not be removed. The permission rules judge a
 * single record, while `readable` states the same reading rule as an SQL condition for lists, so a
 * change to one has to be made in the other. The GET route answers either with the normal list or,
 * when `itSelf` is sent, with the fuller view that `whenIncluded` declares for all users.
 */
import { location, type Location } from "#common/records/location.ts";
import { userRoute } from "../engine/call.ts";
import type { Context } from "../engine/context.ts";
import type { Sql } from "../engine/data/database.ts";
import type { Sort } from "../engine/data/order.ts";
import { allows, pick, type PermissionRule } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import { contains, oneOf } from "../engine/filters.ts";
import { locales } from "../engine/messages/index.ts";
import type { Person } from "../engine/person.ts";
import { listResponse } from "../engine/records.ts";
import { unprocessable } from "../engine/httpError.ts";
import { resource, type ResourceFeature } from "../engine/resource.ts";
import { hasVacancySql } from "./candidates/public.ts";
import { officeOf, collectStaff, staffCount, worksHereSql } from "./users/public.ts";

const inUse = {
  people: {
    en: "People work in this office. Move them to another one first",
    ua: "У цьому офісі працюють люди. Спочатку переведіть їх до іншого",
    ru: "В этом офисе работают люди. Сначала переведите их в другой",
  },
  hirings: {
    en: "People are being hired for this office. Give their hirings another one first",
    ua: "До цього офісу наймають людей. Спочатку вкажіть у їхніх наймах інший",
    ru: "В этот офис нанимают людей. Сначала укажите в их наймах другой",
  },
};

/**
 * The check for an id comes first, so a record that is not stored yet is not taken for the
 * person's own office, whatever `officeOf` returns for somebody without one.
 */
const isOwn = (person: Person, { id }: Partial<Location>, store: Store) => !!id && id === officeOf(store, person.id);

/**
 * `readable` repeats this rule in SQL.
 */
const read: PermissionRule<typeof location> = (person, record, store) =>
  person.can("locations.module.other.read") || (person.can("locations.module.self.read") && isOwn(person, record, store));

/**
 * Used for saving, and also by `derive` to compute `readonly`, so what a form offers agrees with
 * what the server accepts.
 */
const write: PermissionRule<typeof location> = (person, record, store) => {
  const canWriteOwn = person.can("locations.module.self.write");
  const isNew = !record.id;
  // the permission for other offices only permits editing
  if (isNew) return canWriteOwn;
  return person.can("locations.module.other.write") || (canWriteOwn && isOwn(person, record, store));
};

/**
 * For a person without an office the subquery gives NULL. A comparison with NULL matches no row,
 * so the list is empty and no special case is needed.
 */
const ownOffice = ({ person }: Context): Sql => ({ sql: "id = (SELECT locationId FROM user WHERE user.id = ?)", values: [person.id] });

/** Condition for offices that the user may view completely. All users get the names of all offices, to select one in forms. */
function readable(context: Context): Sql | undefined {
  // `undefined` means no condition, so all offices are listed. The opposite case needs an explicit
  // "false", since leaving the condition out would list everything.
  if (context.person.can("locations.module.other.read")) return undefined;
  return context.person.can("locations.module.self.read") ? ownOffice(context) : { sql: "false", values: [] };
}

/** Countries are stored by code but sorted by name: Switzerland is CH. */
const byCountry: Sort = {
  of: "country",
  // SQLite cannot sort by translated names, so the order is computed here and passed on as a JSON
  // array. `json_each` gives the index of a code as its key: in English, ["DE","CH","UA"] gives 0
  // for Germany, 1 for Switzerland and 2 for Ukraine, and the offices are sorted by that number.
  value({ store, language = "en" }) {
    const names = new Intl.DisplayNames(locales[language], { type: "region" });
    // `Intl.DisplayNames` throws a RangeError for text that is not formed like a region code. Such
    // a value is sorted by its own text, so one odd country does not break the whole list.
    const nameOf = (code: string) => (/^[A-Z]{2}$/.test(code) ? names.of(code)! : code);
    const { compare } = new Intl.Collator(locales[language]);
    // DISTINCT keeps each code in the array once, so the subquery finds a single position per
    // office.
    const countries = store.all<{ country: string }>("SELECT DISTINCT country FROM location").map(({ country }) => country);
    const sorted = countries.toSorted((one, other) => compare(nameOf(one), nameOf(other)));
    return { sql: "SELECT key FROM json_each(?) WHERE value = location.country", values: [JSON.stringify(sorted)] };
  },
};

export const locations: ResourceFeature = resource({
  path: "/locations",
  record: location,
  permissions: { read, write },
  orderBy: ["name", "created_at", "updated_at", "city"],
  sorts: { country: [byCountry] },
  filters: {
    search: contains("name"),
    ids: oneOf("id"),
    country: oneOf("country"),
    city: contains("city"),
    // with employee counts, the list contains only offices that the user may view
    relations: {
      of: [],
      // Asking for `holidays` alone does not restrict the list. Only the staff or their number do,
      // because these are meant for users who may view the office.
      where: (relations, context) => (relations.some((name) => name === "users" || name === "users.count") ? readable(context) : undefined),
    },
  },
  counts: { usersCount: staffCount },
  computedRelations: { users: collectStaff("locationId") },
  properties: { holidays: { write: "holidays.module.write" } },
  toPublic: (row) => pick(row, ["id", "name", "readonly"]),
  // Not stored but computed for the person who asks, so the same office can be editable for one
  // user and readonly for another.
  derive: (record, { person, store }) => ({ readonly: !allows(write, person, record, store) }),
  // offices in responses of other features show more, to all users
  whenIncluded: {
    properties: {},
    included: ["holidays"],
    toPublic: (row) => pick(row, ["id", "name", "readonly", "country", "city", "postalCode", "address"]),
  },
  // People are checked before hirings, and the first match ends the check, so an office with both
  // reports only the people. Hirings that are not active do not prevent the removal.
  checkRemoval({ store }, { id }) {
    if (store.first(`SELECT 1 FROM user WHERE locationId = ? AND ${worksHereSql()}`, id)) throw unprocessable(inUse.people);
    const activeHiring = `SELECT 1 FROM candidatesVacancy AS hiring WHERE locationId = ? AND status = 'active' AND ${hasVacancySql()}`;
    if (store.first(activeHiring, id)) throw unprocessable(inUse.hirings);
  },
  routes: [
    userRoute("GET", "/locations", (call) => {
      // A text, not a boolean: "false" is a non-empty string and therefore passes the check below.
      // Only a missing or empty value leads to the normal list.
      const itSelf = call.query.text("itSelf");
      if (!itSelf) return listResponse(call, locations.kind);
      // Calendars request the user's office ("true") or all offices ("false"), and get them as declared in `whenIncluded`.
      const [includedKind] = locations.kinds;
      // The kind is copied with a `visible` condition for the user's own office, so the shared one
      // stays as it is for other requests. Any text other than "true" gives all offices.
      return listResponse(call, itSelf === "true" ? { ...includedKind!, visible: ownOffice } : includedKind!);
    }),
  ],
});
