/*
 * Computes figures about calendar events, processes and uploaded files, each as a function from
 * the query data to a result value. The event figures share one condition for what is still to
 * come, measured from the query's current time and not from its period. Conditions travel as SQL
 * text with their values, so both must be joined in the same order.
 */
import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { singleValue, grouped, type FigureData, type Figure } from "./figureData.ts";

/** Returns the condition for future events. A series counts once, until its end; its separately changed occurrences do not count. */
function isUpcoming({ query }: FigureData): Sql {
  // Cuts `now` to the minute: "2024-05-03T09:30:12.000Z" becomes "2024-05-03 09:30", which SQL
  // compares with the event times as text.
  const now = query.now.slice(0, 16).replace("T", " ");
  return {
    sql: "seriesId IS NULL AND (event.start > ? OR (recurrence IS NOT NULL AND (lastEnd IS NULL OR lastEnd > ?)))",
    values: [now, now],
  };
}

const upcomingEvents: Figure = (data) => {
  const [upcoming, people] = [isUpcoming(data), data.ofEmployees("usersEvent.userId")];
  // The subquery counts an event once, however many selected employees are invited. The left join
  // keeps events without a type, as a group whose id and name are null.
  const found = data.all<{ typeId: Id | null; name: string | null; count: number }>(
    `SELECT eventType.id AS typeId, eventType.name, count(*) AS count FROM event LEFT JOIN eventType ON eventType.id = event.typeId
      WHERE ${upcoming.sql} AND event.id IN (SELECT eventId FROM usersEvent WHERE ${people.sql}) GROUP BY eventType.id`,
    ...upcoming.values,
    ...people.values,
  );
  // An empty selection means all types. Once types are selected, the others are dropped from the
  // finished counts.
  const types = idsOf(data.query.details.types);
  return grouped(found.filter(({ typeId }) => types.length === 0 || types.includes(typeId ?? "")).map(({ name, count }) => [name, count]));
};

/** Counts invitations to future events. */
const invitations =
  (expression: string): Figure =>
  (data) =>
    singleValue(data.count(expression, "usersEvent JOIN event ON event.id = eventId", isUpcoming(data), data.ofEmployees("userId")));

/** Counts processes by the current names of their templates, or by their own name if the template was deleted. */
const runningProcesses: Figure = (data) => {
  const people = data.ofEmployees("userId");
  // Grouping by the template's id keeps two templates of the same name in separate rows. Processes
  // without a template are merged by their own name.
  const found = data.all<{ name: string; count: number }>(
    `SELECT coalesce(process.name, processAssign.name) AS name, count(*) AS count
      FROM processAssign LEFT JOIN process ON process.id = processId
      WHERE processAssign.status = 'started' AND ${people.sql} GROUP BY coalesce(process.id, processAssign.name)`,
    ...people.values,
  );
  return grouped(found.map(({ name, count }) => [name, count]));
};

export const otherFigures = {
  // Those named `countUsersWith…` count processes, not employees.
  countUsersWithAssigns: (data) => singleValue(data.count("*", "processAssign", "status = 'started'", data.ofEmployees("userId"))),
  countUsersByProcess: runningProcesses,
  countUsersByProcessDiagram: runningProcesses,
  // Only finished processes are tied to the period, by their completion. Started ones count
  // whenever they began.
  countUsersWithFinishedAssignForPeriod: (data) =>
    singleValue(data.count("*", "processAssign", "status = 'finished'", data.inPeriod("completedAt"), data.ofEmployees("userId"))),
  countUploadedFilesByUsers: (data) => singleValue(data.count("*", "file", data.inPeriod("createdAt"), data.ofEmployees("createdById"))),
  countEventsOfType: upcomingEvents,
  countEventsOfTypeDiagram: upcomingEvents,
  countFutureEvents: invitations("DISTINCT eventId"),
  countFutureAssignedPeople: invitations("DISTINCT userId"),
} satisfies Record<string, Figure>;
