import type { RecordDeclaration } from "#common/record.ts";
import { candidate } from "#common/records/candidate.ts";
import { user } from "#common/records/user.ts";
import type { Call } from "../../engine/call.ts";
import type { Sql } from "../../engine/data/database.ts";
import { visibleProperties } from "../../engine/data/kind.ts";
import { fold } from "../../engine/data/fold.ts";
import type { ListRequest } from "../../engine/data/list.ts";
import { searchFor } from "../../engine/data/search.ts";
import { quoted } from "../../engine/data/table.ts";

/** What a record is about: one of a few names, identified by a property, and a person. */
type About = { property: string; names: readonly { value: string; name: string }[]; people: Record<string, RecordDeclaration> };

const partsOfNames = ["firstName", "middleName", "lastName"];

const anyOf = (conditions: Sql[]): Sql => ({
  sql: conditions.map(({ sql }) => `(${sql})`).join(" OR "),
  values: conditions.flatMap(({ values }) => values),
});

/** Selects records about people whose names contain all of these words, among people the user may see. */
function aboutPeople(call: Call, people: About["people"], words: string[]): Sql {
  const found = Object.entries(people).flatMap(([property, { kind }]): Sql[] => {
    const known = call.store.kinds.get(kind)!;
    const seen = partsOfNames.filter(visibleProperties(known, call));
    const match = seen.length > 0 ? searchFor(known.record, words.join(" "), seen)?.indexed : undefined;
    if (!match) return [];
    const limit = known.visible?.(call);
    const sql = `SELECT id FROM ${quoted(kind)} WHERE (${match.sql})${limit ? ` AND (${limit.sql})` : ""}`;
    return [{ sql: `${quoted(property)} IN (${sql})`, values: [...match.values, ...(limit?.values ?? [])] }];
  });
  return found.length > 0 ? anyOf(found) : { sql: "false", values: [] };
}

/** Finds each word in either name: "month Koval" finds Koval's monthly answers. */
function searchNames(call: Call, { property, names, people }: About): Partial<ListRequest> {
  const words = (call.query.text("search") ?? "")
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, 20);
  if (words.length === 0) return {};
  const missing = ({ name }: { name: string }) => {
    const folded = fold(name);
    return words.filter((word) => !folded.includes(fold(word)));
  };
  const groups = [...Map.groupBy(names, (one) => missing(one).join(" "))].filter(([rest]) => rest !== words.join(" "));
  const byName = groups.map(([rest, found]): Sql => {
    const named = {
      sql: `${quoted(property)} IN (SELECT value FROM json_each(?))`,
      values: [JSON.stringify(found.map(({ value }) => value))],
    };
    if (!rest) return named;
    const { sql, values } = aboutPeople(call, people, rest.split(" "));
    return { sql: `${named.sql} AND (${sql})`, values: [...named.values, ...values] };
  });
  return { search: "", conditions: [anyOf([...byName, aboutPeople(call, people, words)])] };
}

export const searchResults = (call: Call) =>
  searchNames(call, {
    property: "surveyId",
    names: call.store.all("SELECT id AS value, name FROM survey"),
    people: { userId: user, candidateId: candidate },
  });

/** Evaluations have the names of their templates. */
export const searchRuns = (call: Call) =>
  searchNames(call, {
    property: "name",
    names: call.store.all("SELECT DISTINCT name AS value, name FROM surveyEvaluationResult"),
    people: { evaluateeId: user, evaluatee_candidateId: candidate },
  });
