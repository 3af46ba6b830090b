import type { Id } from "#common/api.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import type { Context } from "../../../engine/context.ts";
import type { Sql } from "../../../engine/data/database.ts";
import type { Kind } from "../../../engine/data/kind.ts";
import { hiringProperties, visibleCandidates } from "../permissions.ts";
import { isInProgressSql } from "./counted.ts";

/** Condition for visible hirings, which depends on their candidates; `hiring` is the table's alias. */
export function visibleHirings(context: Context, hiring = "candidatesVacancy"): Sql | undefined {
  const candidates = visibleCandidates(context);
  if (!candidates) return undefined;
  const { sql, values } = candidates;
  return { sql: `EXISTS (SELECT 1 FROM candidate WHERE candidate.id = ${hiring}.candidateId AND (${sql}))`, values };
}

/** Returns the number of visible candidates of a vacancy, each counted once. Cached, because counting is most of a list's cost. */
export function countHirings(context: Context, vacancyId: Id) {
  const condition = visibleHirings(context, "hiring");
  const values = [vacancyId, ...(condition?.values ?? [])];
  return context.store.remember(JSON.stringify(["hirings", ...values]), () => {
    const { total, active } = context.store.first<{ total: number; active: number }>(
      `SELECT count(DISTINCT candidateId) AS total, count(DISTINCT iif(${isInProgressSql()}, candidateId, NULL)) AS active
        FROM candidatesVacancy AS hiring
        WHERE vacancyId = ?${condition ? ` AND ${condition.sql}` : ""}`,
      ...values,
    )!;
    // pages of vacancies display the total as `feedback`
    return { feedback: total, candidatesCount: total, activeCandidatesCount: active };
  });
}

export const hiringKind: Kind<typeof candidateHiring> = {
  record: candidateHiring,
  read: "candidates.information.vacancies.read",
  visible: visibleHirings,
  properties: hiringProperties,
  extraProperties: ["steps", "automationParams", "from"],
  included: ["vacancy", "platform", "location", "employments"],
  // Indexes for counts per vacancy, and for filters by step and office.
  indexes: [
    ["vacancyId", "status"],
    ["currentStepId", "status", "candidateId", "vacancyId"],
    ["candidateId", "locationId"],
  ],
};
