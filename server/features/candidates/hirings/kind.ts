import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import type { Context } from "../../../engine/context.ts";
import type { Sql } from "../../../engine/data/database.ts";
import type { Kind } from "../../../engine/data/kind.ts";
import { hiringMembers, visibleCandidates } from "../rights.ts";

/** Whoever knows of a candidate may know of the hirings; `hiring` is how a query calls them. */
export function visibleHirings(context: Context, hiring = "candidatesVacancy"): Sql | undefined {
  const limit = visibleCandidates(context);
  return limit && { ...limit, sql: `EXISTS (SELECT 1 FROM candidate WHERE candidate.id = ${hiring}.candidateId AND (${limit.sql}))` };
}

export const hiringKind: Kind = {
  record: candidatesVacancy,
  read: "candidates.information.vacancies.read",
  visible: visibleHirings,
  members: hiringMembers,
  brings: ["vacancy", "platform", "location", "employments"],
  // counted by vacancy, and by what is left of them
  indexes: [["vacancyId", "status"]],
};
