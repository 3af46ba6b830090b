import { candidate } from "#common/records/candidate.ts";
import { quiz } from "#common/records/quiz.ts";
import { user } from "#common/records/user.ts";
import type { RecordDeclaration } from "#common/record.ts";
import type { Call } from "../../engine/call.ts";
import type { Condition } from "../../engine/data/list.ts";
import { searchFor } from "../../engine/data/search.ts";
import { visibleCandidates } from "../candidates/rights.ts";

const names = ["firstName", "middleName", "lastName"];

/** The results whose link leads to a record with this word in its name. */
function through(link: string, record: RecordDeclaration, word: string, members: string[], limit?: Condition): Condition {
  const { sql, values } = searchFor(record, word, members)!.indexed;
  return {
    sql: `${link} IN (SELECT id FROM ${record.kind} WHERE (${sql})${limit ? ` AND (${limit.sql})` : ""})`,
    values: [...values, ...(limit?.values ?? [])],
  };
}

/** A result has no name of its own: each word of a search stands in that of its test or of whoever took it. */
export function foundByNames(call: Call): Condition | undefined {
  const words = (call.query.text("search") ?? "")
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, 20);
  if (words.length === 0) return undefined;
  const found = words.map((word) => [
    through("quizId", quiz, word, ["name"]),
    through("userId", user, word, names),
    // who may not know a candidate does not find the name out by asking
    ...(call.person.may("candidates.information.main.read")
      ? [through("candidateId", candidate, word, names, visibleCandidates(call))]
      : []),
  ]);
  return {
    sql: found.map((places) => `(${places.map(({ sql }) => sql).join(" OR ")})`).join(" AND "),
    values: found.flat().flatMap(({ values }) => values),
  };
}
