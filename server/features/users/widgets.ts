import { withoutYear } from "#common/birthDays.ts";
import type { user } from "#common/records/user.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { signedIn, type Call, type Route } from "../../engine/call.ts";
import { hiddenProperties, isOpen, type Kind } from "../../engine/data/kind.ts";
import { list } from "../../engine/data/list.ts";
import { nextFirst } from "../../engine/data/order.ts";
import { ResponseBuilder } from "../../engine/data/reply.ts";
import { oneOf } from "../../engine/filters.ts";
import { answerList, countFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { ownDay } from "./days.ts";
import { recruiters, worksHere } from "./staff.ts";
import { countRoutes } from "../dashboard/public.ts";
import { userKind } from "./kind.ts";
import { findPeople, listed } from "./list.ts";

type YearlyDay = "birthDate" | "hireDate";

/** Cards of people with an anniversary. Everybody may congratulate, but not everybody may know the year. */
const cardsWith = (property: YearlyDay): Kind<typeof user> => ({
  ...userKind,
  read: () => false,
  reduce(record, context) {
    const { person, store } = context;
    const isWhole = isOpen(userKind, record, person, store) && !hiddenProperties(userKind, record, person, store).has(property);
    const day = record[property];
    return { ...userKind.reduce!(record, context), [property]: day && !isWhole ? withoutYear(day) : day };
  },
});
const cards = { birthDate: cardsWith("birthDate"), hireDate: cardsWith("hireDate") };

/** Responds with a list of people. Calendars request cards with one of their anniversaries. */
export function answerPeople(call: Call) {
  const asked = call.query.names("card")[0];
  const kind = asked === "birthDate" || asked === "hireDate" ? cards[asked] : listed;
  return answerList(call, kind, findPeople(call));
}

/** Returns the next anniversaries in the user's time zone: whole days, until there are at least three people. */
function comingDays(property: YearlyDay) {
  const kind = cards[property];
  const next = nextFirst(property, ownDay);
  return (call: Call) => {
    const { sql, values } = (next as Exclude<typeof next, string>).value(call);
    // the first day at work is no anniversary
    const began = { sql: `${worksHere()} AND ${property} < ?`, values: [ownDay(call)] };
    const near = {
      sql: `id IN (SELECT id FROM (SELECT id, rank() OVER (ORDER BY ${sql}) AS place FROM user WHERE ${began.sql}) WHERE place <= 3)`,
      values: [...values, ...began.values],
    };
    const { records } = list(call, kind, { conditions: [near], orderBy: [next, "lastName"] });
    const reply = new ResponseBuilder(call);
    reply.add(kind, records, ["position"]);
    return reply.envelope(
      records.map(({ id }) => id),
      { total: records.length },
    );
  };
}

const counted: Resource<typeof user> = {
  ...listed,
  filters: { ...listed.filters, status: { ...oneOf("status"), usual: ["active", "invited", "blocked"] } },
};

async function actual(call: Call) {
  const total = (sql: string) => countFor(call, userKind, { conditions: [{ sql: `status = 'active' AND ${sql}`, values: [] }] });
  return { data: { users: await total("true"), recruiters: await total(recruiters) } };
}

const [birthdays, anniversaries] = [comingDays("birthDate"), comingDays("hireDate")];

export const widgets: Route[] = [
  signedIn("GET", "/users/common/actual", actual),
  ...countRoutes("/users/widget", counted, { permission: "users.module.read", filters: widgetFilters.usersCount }),
  signedIn("GET", "/users/widget/birthdate/:widgetId", birthdays),
  signedIn("GET", "/users/widget/birthdate-preview", birthdays),
  signedIn("GET", "/users/widget/anniversary/:widgetId", anniversaries),
  signedIn("GET", "/users/widget/anniversary-preview", anniversaries),
];
