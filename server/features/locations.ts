import { locationsPermissions as keys } from "#common/permissions/locations.ts";
import { location } from "#common/records/location.ts";
import { signedIn } from "../engine/call.ts";
import type { Sql } from "../engine/data/database.ts";
import { allows, pick, type Kind, type Right } from "../engine/data/kind.ts";
import type { Store } from "../engine/data/store.ts";
import type { Row } from "../engine/data/table.ts";
import { dictionary } from "../engine/dictionary.ts";
import type { Feature } from "../engine/feature.ts";
import { contains, oneOf } from "../engine/filters.ts";
import type { Person } from "../engine/person.ts";
import { answerList } from "../engine/records.ts";
import type { Resource } from "../engine/resource.ts";
import { officeOf } from "./userRights.ts";

const isOwn = (person: Person, { id }: Row, store: Store) => !!id && id === officeOf(store, person.id);

const read: Right = (person, record, store) =>
  person.may(keys.ModuleOtherRead) || (person.may(keys.ModuleSelfRead) && isOwn(person, record, store));

const write: Right = (person, record, store) => {
  const isNew = !record.id;
  if (person.may(keys.ModuleSelfWrite) && (isNew || isOwn(person, record, store))) return true;
  return !isNew && person.may(keys.ModuleOtherWrite);
};

const own = ({ id }: Person): Sql => ({ sql: "id = (SELECT locationId FROM user WHERE user.id = ?)", values: [id] });

/** Offices to look at, and not only to choose from. */
function readable(person: Person): Sql | undefined {
  if (person.may(keys.ModuleOtherRead)) return undefined;
  return person.may(keys.ModuleSelfRead) ? own(person) : { sql: "false", values: [] };
}

const { kinds: [office] = [], routes = [] } = dictionary("locations", location, {
  rights: { read, write },
  sorts: ["country", "city"],
  filters: {
    search: contains("name"),
    country: oneOf("country"),
    city: contains("city"),
    // only the page of the offices counts who works there
    relations: (asked, person) => (asked.includes("users") ? readable(person) : undefined),
  },
  members: { holidays: { write: "holidays.module.write" } },
  reduce: (row) => pick(row, ["id", "name", "readonly"]),
  derive: (record, person, store) => ({ readonly: !allows(write, person, record, store) }),
});

/** An office as part of other records: everybody sees where people work and when they are off. */
const workplace: Kind = {
  ...office!,
  members: {},
  brings: ["holidays"],
  reduce: (row) => pick(row, ["id", "name", "readonly", "country", "city", "postalCode", "address"]),
};
const ownWorkplace: Resource = { ...workplace, sorts: new Map(), visible: own };

export const locations: Feature = {
  kinds: [workplace],
  routes: routes.map((route) =>
    route.open || route.method !== "GET" || route.path !== "/locations"
      ? route
      : signedIn("GET", route.path, (call) => (call.query.text("itSelf") ? answerList(call, ownWorkplace) : route.answer(call))),
  ),
};
