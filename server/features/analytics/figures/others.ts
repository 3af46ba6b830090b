import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import type { Sql } from "../../../engine/data/database.ts";
import { figure, grouped, type EmployeeFacts, type Figure } from "./facts.ts";

/** Selects future events. A series counts until its end. */
function ahead({ asked }: EmployeeFacts): Sql {
  const now = asked.now.slice(0, 16).replace("T", " ");
  return {
    sql: "seriesId IS NULL AND (event.start > ? OR (recurrence IS NOT NULL AND (lastEnd IS NULL OR lastEnd > ?)))",
    values: [now, now],
  };
}

const upcoming: Figure = (facts) => {
  const [isAhead, people] = [ahead(facts), facts.of("usersEvent.userId")];
  const found = facts.all<{ typeId: Id | null; name: string | null; count: number }>(
    `SELECT eventType.id AS typeId, eventType.name, count(*) AS count FROM event LEFT JOIN eventType ON eventType.id = event.typeId
      WHERE ${isAhead.sql} AND event.id IN (SELECT eventId FROM usersEvent WHERE ${people.sql}) GROUP BY eventType.id`,
    ...isAhead.values,
    ...people.values,
  );
  const types = idsOf(facts.asked.details.types);
  return grouped(found.filter(({ typeId }) => types.length === 0 || types.includes(typeId ?? "")).map(({ name, count }) => [name, count]));
};

/** Counts invitations to these events. */
const invitations =
  (what: string): Figure =>
  (facts) =>
    figure(facts.count(what, "usersEvent JOIN event ON event.id = eventId", ahead(facts), facts.of("userId")));

/** Counts processes by the current names of their templates. Those of deleted templates keep their own name. */
const running: Figure = (facts) => {
  const people = facts.of("userId");
  const found = facts.all<{ name: string; count: number }>(
    `SELECT coalesce(process.name, processAssign.name) AS name, count(*) AS count
      FROM processAssign LEFT JOIN process ON process.id = processId
      WHERE processAssign.status = 'started' AND ${people.sql} GROUP BY coalesce(process.id, processAssign.name)`,
    ...people.values,
  );
  return grouped(found.map(({ name, count }) => [name, count]));
};

export const otherFigures = {
  countUsersWithAssigns: (facts) => figure(facts.count("*", "processAssign", "status = 'started'", facts.of("userId"))),
  countUsersByProcess: running,
  countUsersByProcessDiagram: running,
  countUsersWithFinishedAssignForPeriod: (facts) =>
    figure(facts.count("*", "processAssign", "status = 'finished'", facts.during("completedAt"), facts.of("userId"))),
  countUploadedFilesByUsers: (facts) => figure(facts.count("*", "file", facts.during("createdAt"), facts.of("createdById"))),
  countEventsOfType: upcoming,
  countEventsOfTypeDiagram: upcoming,
  countFutureEvents: invitations("DISTINCT eventId"),
  countFutureAssignedPeople: invitations("DISTINCT userId"),
} satisfies Record<string, Figure>;
