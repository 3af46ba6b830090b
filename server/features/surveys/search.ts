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

/** Where to search for the text: in the records' names and in those of their people. */
type SearchTarget = {
  /** Property from which a record's name follows: "surveyId". */
  property: string;
  /** All names, each with its value of the property. */
  names: readonly { value: string; name: string }[];
  /** Kinds of people by the property that links to them. */
  people: Record<string, RecordDeclaration>;
};

const nameProperties = ["firstName", "middleName", "lastName"];

const anyOf = (conditions: Sql[]): Sql => ({
  sql: conditions.map(({ sql }) => `(${sql})`).join(" OR "),
  values: conditions.flatMap(({ values }) => values),
});

/** Selects records about people whose names contain all of these words, among people the user may see. */
function aboutPeople(call: Call, people: SearchTarget["people"], words: string[]): Sql {
  const conditions = Object.entries(people).flatMap(([property, { kind }]): Sql[] => {
    const targetKind = call.store.kinds.get(kind)!;
    const visibleNames = nameProperties.filter(visibleProperties(targetKind, call));
    const match = visibleNames.length > 0 ? searchFor(targetKind.record, words.join(" "), visibleNames)?.indexed : undefined;
    if (!match) return [];
    const visibility = targetKind.visible?.(call);
    const sql = `SELECT id FROM ${quoted(kind)} WHERE (${match.sql})${visibility ? ` AND (${visibility.sql})` : ""}`;
    return [{ sql: `${quoted(property)} IN (${sql})`, values: [...match.values, ...(visibility?.values ?? [])] }];
  });
  return conditions.length > 0 ? anyOf(conditions) : { sql: "false", values: [] };
}

/** Finds records that contain each word in their own name or in that of a person: "month Koval" finds Koval's monthly answers. */
function searchNamesAndPeople(call: Call, { property, names, people }: SearchTarget): Partial<ListRequest> {
  const words = (call.query.text("search") ?? "")
    .split(/[\s\0]+/)
    .filter(Boolean)
    .slice(0, 20);
  if (words.length === 0) return {};
  const missingWords = ({ name }: { name: string }) => {
    const folded = fold(name);
    return words.filter((word) => !folded.includes(fold(word)));
  };
  const namesByMissingWords = Map.groupBy(names, (one) => missingWords(one).join(" "));
  // names that contain none of the words
  namesByMissingWords.delete(words.join(" "));
  const byName = [...namesByMissingWords].map(([missing, found]): Sql => {
    const condition = {
      sql: `${quoted(property)} IN (SELECT value FROM json_each(?))`,
      values: [JSON.stringify(found.map(({ value }) => value))],
    };
    if (!missing) return condition;
    // the person's name must contain the words that the record's name does not
    const { sql, values } = aboutPeople(call, people, missing.split(" "));
    return { sql: `${condition.sql} AND (${sql})`, values: [...condition.values, ...values] };
  });
  return { search: "", conditions: [anyOf([...byName, aboutPeople(call, people, words)])] };
}

export const searchResults = (call: Call) =>
  searchNamesAndPeople(call, {
    property: "surveyId",
    names: call.store.all("SELECT id AS value, name FROM survey"),
    people: { userId: user, candidateId: candidate },
  });

/** Evaluations have the names of their templates. */
export const searchRuns = (call: Call) =>
  searchNamesAndPeople(call, {
    property: "name",
    names: call.store.all("SELECT DISTINCT name AS value, name FROM surveyEvaluationResult"),
    people: { evaluateeId: user, evaluatee_candidateId: candidate },
  });
