import type { RecordDeclaration } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { survey } from "#common/records/survey.ts";
import { surveyEvaluationResult } from "#common/records/surveyEvaluation.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import type { Condition } from "../../engine/data/list.ts";
import { searchFor } from "../../engine/data/search.ts";
import { quoted } from "../../engine/data/table.ts";

/** The names by which records are found that have none of their own, by the member that links to them. */
type Named = Record<string, RecordDeclaration>;

const names = ["name", "firstName", "middleName", "lastName"];

/** Each word of a search stands in one of the names. What only a few records link to need not be repeated in all of them. */
function searchNames({ query, store }: Call, named: Named): { search: string; conditions: Condition[] } {
  const words = (query.text("search") ?? "").split(/\s+/).filter(Boolean).slice(0, 10);
  const conditions = words.map((word): Condition => {
    const found = Object.entries(named).flatMap(([member, record]) => {
      const match = searchFor(store.kinds.declared(record), word, names)?.indexed;
      return match
        ? [{ sql: `${quoted(member)} IN (SELECT id FROM ${quoted(record.kind)} WHERE ${match.sql})`, values: match.values }]
        : [];
    });
    return { sql: found.map(({ sql }) => sql).join(" OR ") || "true", values: found.flatMap(({ values }) => values) };
  });
  return { search: "", conditions };
}

export const searchResults = (call: Call) => searchNames(call, { surveyId: survey, userId: user, candidateId: candidate });

export const searchRuns = (call: Call) =>
  searchNames(call, { id: surveyEvaluationResult, evaluateeId: user, evaluatee_candidateId: candidate });
