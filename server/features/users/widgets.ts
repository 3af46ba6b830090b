/*
 * Serves people as lists, as anniversary cards and as counts. Anniversary requests use a kind that
 * wraps `userKind` and takes the year off the date for readers who may not know it.
 * `peopleResponse` picks the kind from the query, while the widget handlers rank the coming days
 * in SQL and then load the people of the closest ones. Handlers are built once, when the module
 * loads, so everything that varies comes from the call.
 */
import { withoutYear } from "#common/birthDays.ts";
import type { user } from "#common/records/user.ts";
import { widgetFilters } from "#common/widgetFilters.ts";
import { userRoute, type Call, type Route } from "../../engine/call.ts";
import { hiddenProperties, canReadRecord, type Kind } from "../../engine/data/kind.ts";
import { list } from "../../engine/data/list.ts";
import { byNextDate } from "../../engine/data/order.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import { oneOf } from "../../engine/filters.ts";
import { listResponse, countFor } from "../../engine/records.ts";
import type { Resource } from "../../engine/resource.ts";
import { ownDay } from "./days.ts";
import { isRecruiterSql, worksHereSql } from "./staff.ts";
import { countRoutes } from "../dashboard/public.ts";
import { userKind } from "./kind.ts";
import { findEmployees, listedUsers } from "./list.ts";

type YearlyDay = "birthDate" | "hireDate";

/** Cards of people with an anniversary. Everybody may congratulate, but not everybody may know the year. */
const cardsWith = (property: YearlyDay): Kind<typeof user> => ({
  ...userKind,
  // everybody gets only the properties that `toPublic` returns
  read: () => false,
  toPublic(record, context) {
    const { person, store } = context;
    // The check asks `userKind`, because the card's own `read` is false for everybody. The year
    // needs both a readable record and a property that is not hidden in it.
    const showsYear = canReadRecord(userKind, record, person, store) && !hiddenProperties(userKind, record, person, store).has(property);
    const day = record[property];
    // The date comes after the spread, so it replaces the one from `userKind.toPublic`. A missing
    // day stays as it is.
    return { ...userKind.toPublic!(record, context), [property]: day && !showsYear ? withoutYear(day) : day };
  },
});
const cards = { birthDate: cardsWith("birthDate"), hireDate: cardsWith("hireDate") };

/** Responds with a list of people. Calendars, which request a period of anniversaries, get cards with this date. */
export function peopleResponse(call: Call) {
  const { query } = call;
  // `todayBirthDate` wins if both parameters are given.
  const kind = query.text("todayBirthDate") ? cards.birthDate : query.text("anniversary") ? cards.hireDate : listedUsers;
  return listResponse(call, kind, findEmployees(call));
}

/** Returns the handler for a widget with the next anniversaries: at least three people, and all of each day. */
function nextAnniversaries(property: YearlyDay) {
  const kind = cards[property];
  const next = byNextDate(property, ownDay);
  return (call: Call) => {
    // The cast rules out a plain property name as the order, since the ranking needs its `sql` and
    // `values`.
    const { sql, values } = (next as Exclude<typeof next, string>).value(call);
    // the first day at work is no anniversary
    const hasStarted = { sql: `${worksHereSql()} AND ${property} < ?`, values: [ownDay(call)] };
    // Equal days share a place, and a tie skips places: days A, A, B, B, C get 1, 1, 3, 3, 5, so
    // four people remain. `values` must follow the order of the placeholders in the text: first
    // those of the sort, then today. People who have not started are left out before ranking, so
    // they take up no place.
    const closest = {
      sql: `id IN (SELECT id FROM (SELECT id, rank() OVER (ORDER BY ${sql}) AS place FROM user WHERE ${hasStarted.sql}) WHERE place <= 3)`,
      values: [...values, ...hasStarted.values],
    };
    const { records } = list(call, kind, { conditions: [closest], orderBy: [next, "lastName"] });
    const response = new ResponseBuilder(call);
    response.add(kind, records, ["position"]);
    return response.envelope(
      records.map(({ id }) => id),
      { total: records.length },
    );
  };
}

/**
 * Only the `status` filter differs from the list of people; the others are shared.
 */
const countedUsers: Resource<typeof user> = {
  ...listedUsers,
  filters: { ...listedUsers.filters, status: { ...oneOf("status"), defaultValues: ["active", "invited", "blocked"] } },
};

async function countCurrent(call: Call) {
  // The fragment joins the statement as text without bound values, so it must be a constant, and
  // one with a top-level OR needs its own parentheses.
  const total = (sql: string) => countFor(call, userKind, { conditions: [{ sql: `status = 'active' AND ${sql}`, values: [] }] });
  return { data: { users: await total("true"), recruiters: await total(isRecruiterSql) } };
}

const [birthdays, anniversaries] = [nextAnniversaries("birthDate"), nextAnniversaries("hireDate")];

export const widgets: Route[] = [
  userRoute("GET", "/users/common/actual", countCurrent),
  ...countRoutes("/users/widget", countedUsers, { permission: "users.module.read", filters: widgetFilters.usersCount }),
  userRoute("GET", "/users/widget/birthdate/:widgetId", birthdays),
  userRoute("GET", "/users/widget/birthdate-preview", birthdays),
  userRoute("GET", "/users/widget/anniversary/:widgetId", anniversaries),
  userRoute("GET", "/users/widget/anniversary-preview", anniversaries),
];
