/*
 * Records what has changed about a candidate and serves these records as a list. Two snapshots
 * from `stateOf`, one taken before a write and one after it, go into `changesBetween`, which pairs
 * their values by key and returns entries that `addHistory` can store. Entries about hirings have
 * no snapshot and reach `addHistory` directly. For reading, `historyResponse` drops the entries of
 * fields that the user may not read, and `historyKind` removes salaries from the rest.
 */
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHistory } from "#common/records/candidateHistory.ts";
import { contactFields } from "#common/records/personRows.ts";
import type { Call } from "../../engine/call.ts";
import { allows, pick, type Kind } from "../../engine/data/kind.ts";
import { linkRows } from "../../engine/data/links.ts";
import { ResponseBuilder } from "../../engine/data/responseBuilder.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import type { Person } from "../../engine/person.ts";
import { getVisible } from "../../engine/records.ts";
import { forbidden } from "../../engine/httpError.ts";
import { candidateKind } from "./kind.ts";
import { candidateProperties, hiringProperties } from "./permissions.ts";

/** History entry, including the texts and records that it refers to. */
export type HistoryEntry = { field: string; oldValue?: unknown; newValue?: unknown; payload?: Row; relations?: Record<Id, Row> };

/** Adds entries. `author` is null for automatic changes. */
export function addHistory(store: Store, candidateId: Id, author: Id | null, entries: HistoryEntry[], at = store.now()): void {
  // All entries of one call share this time, so only their row order tells them apart later.
  // `entry` is spread last and would override the columns before it if it ever had a property of
  // the same name.
  const createdAt = at.toISOString();
  for (const entry of entries) store.insert(candidateHistory, { candidateId, userId: author, createdAt, updatedAt: createdAt, ...entry });
}

/**
 * Value of a candidate's property. Properties with a list have several values, which are compared by `key`. `payload` and `relation` are
 * stored in the history.
 */
type HistoryValue = { key: string; value: unknown; payload?: Row; relation?: Row & { id: Id } };
/** State of a candidate by history fields. */
export type State = Record<string, HistoryValue[]>;

/**
 * Keys are properties of the candidate's record, values are the names of the history fields.
 * `stateOf` uses the map in this direction and `historyProperties` reverses it, so a property
 * added here is both recorded and checked for permission.
 */
const mainProperties = {
  firstName: "first_name",
  lastName: "last_name",
  middleName: "middle_name",
  email: "email",
  phone: "phone",
  birthDate: "birth_date",
  country: "country",
  city: "city",
  postalCode: "postal_code",
  address: "address",
  note: "note",
  status: "status",
  avatar: "avatar",
} as const;

/** Maps history fields to properties of the record. Exported for `app/people.test.ts`. */
export const historyProperties: Record<string, string> = {
  ...Object.fromEntries(Object.entries(mainProperties).map(([property, field]) => [field, property])),
  gender: "genderId",
  skills_ranges: "skills",
  file: "files",
  fields_values: "fieldsValues",
  recruiters: "usersCandidates",
  vacancies: "linkedVacancies",
  steps: "linkedVacancies",
  automations: "linkedVacancies",
};

/**
 * Reads the candidate's present state from the store, so the earlier snapshot must be taken before
 * anything is written. The candidate must exist. Each query takes the ID as its single parameter.
 * Fields without a value get an empty list rather than being left out, because `changesBetween`
 * looks up each field in both snapshots.
 */
export function stateOf(store: Store, id: Id): State {
  const record = store.get(candidate, id)!;
  const rows = (sql: string) => store.all<Row & { id: Id }>(sql, id);
  const listed = (sql: string): HistoryValue[] => rows(sql).map(({ id: key, value }) => ({ key, value }));
  // A single value has the same key in each snapshot, so a new phone number becomes one entry with
  // an old and a new value, not a removal and an addition.
  const single = (value: unknown): HistoryValue[] => (value === null || value === undefined ? [] : [{ key: "", value }]);
  return {
    ...Object.fromEntries(
      Object.entries(mainProperties).map(([property, field]) => [field, single(record[property as keyof typeof mainProperties])]),
    ),
    gender: single(store.first<{ name: string }>("SELECT name FROM gender WHERE id = ?", record.genderId)?.name),
    contacts: rows("SELECT * FROM candidatesContact WHERE candidateId = ? ORDER BY ordering").map((row) => ({
      key: row.id,
      value: row.value,
      payload: {
        ...pick(row, ["id", ...Object.keys(contactFields).filter((property) => property !== "ordering")]),
        primary: row.primary === 1,
      },
    })),
    portfolios: listed("SELECT id, link AS value FROM candidatesPortfolio WHERE candidateId = ?"),
    educations: listed("SELECT id, university || ', ' || specialty AS value FROM candidatesEducation WHERE candidateId = ?"),
    experiences: listed("SELECT id, company || ', ' || position AS value FROM candidatesExperience WHERE candidateId = ?"),
    languages: record.languages.map(({ language_id: key, language_range_id: range }) => ({ key, value: range ? `${key} ${range}` : key })),
    recruiters: listed(
      `SELECT user.id, user.firstName || ' ' || user.lastName AS value FROM usersCandidates JOIN user ON user.id = usersCandidates.userId
        WHERE usersCandidates.candidateId = ?`,
    ),
    skills_ranges: rows(
      `SELECT skill.id AS skillId, skill.name AS skill_name, coalesce(skillRange.id, skill.id) AS id, skillRange.range, skillRange.color
        FROM candidatesSkill JOIN skill ON skill.id = candidatesSkill.skillId LEFT JOIN skillRange ON skillRange.id = candidatesSkill.rangeId
        WHERE candidatesSkill.candidateId = ?`,
    ).map(({ id: value, skillId, skill_name, range, color }) => ({
      // With another level, a skill counts as removed and added.
      key: `${skillId as Id} ${value}`,
      value,
      payload: { skill_name },
      ...(range !== null && { relation: { id: value, range, color } }),
    })),
    tags: rows(`SELECT tag.id, tag.name, tag.color FROM ${linkRows(candidate, "tags")} JOIN tag ON tag.id = linked WHERE owner = ?`).map(
      (tag) => ({ key: tag.id, value: tag.id, relation: tag }),
    ),
    file: rows(
      `SELECT file.id, file.name || '.' || file.format AS file_name FROM ${linkRows(candidate, "files")} JOIN file ON file.id = linked
        WHERE owner = ?`,
    ).map(({ id: key, file_name }) => ({ key, value: key, payload: { file_name } })),
    fields_values: rows(
      `SELECT field.id, field.name || ': ' || coalesce(answer.value, (SELECT group_concat(fieldOption.label, ', ')
          FROM json_each(answer.options) AS option JOIN fieldOption ON fieldOption.id = option.value ->> 'optionId'
          WHERE option.value ->> 'selected')) AS value
        FROM candidatesFieldValue AS answer JOIN field ON field.id = answer.fieldId WHERE answer.candidateId = ?`,
    ).flatMap(({ id: key, value }) => (value === null ? [] : [{ key, value }])),
  };
}

/** Converts a value for comparison. A missing value equals an empty one. */
const toJson = (entry?: HistoryValue) => JSON.stringify([entry?.value, entry?.payload]);

/** Returns an entry for each added, removed or changed value. */
export function changesBetween(before: State, after: State): HistoryEntry[] {
  // Walks the fields of `after` only and expects each of them in `before`, which holds when both
  // come from `stateOf`.
  return Object.keys(after).flatMap((field) => {
    // If two values of a field had the same key, the last one would replace the other.
    const valuesByKey = (state: State) => new Map(state[field]!.map((value) => [value.key, value]));
    const [valuesBefore, valuesAfter] = [valuesByKey(before), valuesByKey(after)];
    // The union of keys covers removals, whose key is only in `before`, and additions, whose key
    // is only in `after`. For languages the key leaves out the level: “en B1” and “en B2” share
    // the key “en” and give one entry with both values.
    const keys = new Set([...valuesBefore.keys(), ...valuesAfter.keys()]);
    return [...keys].flatMap((key) => {
      const [previous, current] = [valuesBefore.get(key), valuesAfter.get(key)];
      // Relations are not compared, so a tag that merely gets another color adds no entry.
      return toJson(previous) === toJson(current) ? [] : [entryOf(field, previous, current)];
    });
  });
}

/**
 * Expects at least one of the two values. An addition has a null `oldValue`, a removal a null
 * `newValue`.
 */
function entryOf(field: string, previous?: HistoryValue, current?: HistoryValue): HistoryEntry {
  const relations = [previous?.relation, current?.relation].filter((relation) => relation !== undefined);
  // Both versions of a contact have the same payload properties, so merging them would lose the
  // old one; they are kept side by side instead. For other fields the current payload wins where
  // both have a property.
  const payload =
    field === "contacts"
      ? { ...(previous && { old_contact: previous.payload }), ...(current && { new_contact: current.payload }) }
      : { ...previous?.payload, ...current?.payload };
  // Relations are stored by ID, so when both values refer to the same record, the current version
  // of it remains.
  return {
    field,
    oldValue: previous?.value ?? null,
    newValue: current?.value ?? null,
    payload,
    relations: Object.fromEntries(relations.map((relation) => [relation.id, relation])),
  };
}

/**
 * Fields such as `tags` that are missing from `historyProperties` have the same name as their
 * property. `vacancies`, `steps` and `automations` all depend on the permission for
 * `linkedVacancies`.
 */
const canRead = (person: Person, store: Store, field: string) =>
  allows(candidateProperties[historyProperties[field] ?? field]?.read, person, {}, store);

/**
 * These names match the salary properties that `recordParticipation` copies into `relations`.
 * Another confidential property copied there has to be added here too, or it would be shown to
 * users without the permission.
 */
const salary = ["candidateCashSalary", "candidateCashCurrency"];

/** Entries about hirings contain salaries, which require permission. */
export const historyKind: Kind<typeof candidateHistory> = {
  record: candidateHistory,
  read: "candidates.information.history.read",
  included: ["user", "candidate"],
  // The stored entry keeps its salaries; only the returned `relations` are replaced. With the
  // permission, the empty result replaces nothing.
  derive({ relations }, { person, store }) {
    if (allows(hiringProperties.candidateCashSalary!.read, person, {}, store)) return {};
    const withoutSalary = Object.entries(relations).map(([id, relation]) => [
      id,
      Object.fromEntries(Object.entries(relation).filter(([property]) => !salary.includes(property))),
    ]);
    return { relations: Object.fromEntries(withoutSalary) };
  },
};

/** Returns the history of a candidate, as visible to the user. */
export function historyResponse(call: Call) {
  const { person, store, query } = call;
  if (!person.can("candidates.information.history.read")) throw forbidden();
  const { id } = getVisible(call, candidateKind, call.params.id!);
  // The direction becomes part of the SQL text, so it is one of two constants and never the sent
  // text. Anything but “ASC” gives the newest entries first.
  const direction = query.text("orderDir") === "ASC" ? "ASC" : "DESC";
  // `_row` orders entries with the same `createdAt`, which are common because one call of
  // `addHistory` gives all its entries the same time. The filter runs before the response is
  // built, so hidden entries appear neither in the records nor in the list of IDs.
  const entries = store
    .find(candidateHistory, `candidateId = ? ORDER BY createdAt ${direction}, _row ${direction}`, id)
    .filter(({ field }) => canRead(person, store, field));
  const response = new ResponseBuilder(call);
  response.add(historyKind, entries);
  return response.envelope(entries.map((entry) => entry.id));
}
