import { idsOf } from "#common/analyticsDetails.ts";
import type { Id } from "#common/api.ts";
import { figure, grouped, type Figure } from "./facts.ts";

/** Events that are still to come; a series is one of them for as long as it goes on. */
const upcoming: Figure = (facts) => {
  const now = facts.asked.now.slice(0, 16).replace("T", " ");
  const people = facts.of("usersEvent.userId");
  const found = facts.all<{ typeId: Id | null; name: string | null; count: number }>(
    `SELECT eventType.id AS typeId, eventType.name, count(*) AS count FROM event LEFT JOIN eventType ON eventType.id = event.typeId
      WHERE seriesId IS NULL AND (event.start > ? OR (recurrence IS NOT NULL AND (lastEnd IS NULL OR lastEnd > ?)))
        AND event.id IN (SELECT eventId FROM usersEvent WHERE ${people.sql}) GROUP BY eventType.id`,
    now,
    now,
    ...people.values,
  );
  const types = idsOf(facts.asked.details.types);
  return grouped(found.filter(({ typeId }) => types.length === 0 || types.includes(typeId ?? "")).map(({ name, count }) => [name, count]));
};

const running: Figure = (facts) => {
  const people = facts.of("userId");
  const found = facts.all<{ name: string; count: number }>(
    `SELECT name, count(*) AS count FROM processAssign WHERE status = 'started' AND ${people.sql} GROUP BY coalesce(processId, name)`,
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
} satisfies Record<string, Figure>;
