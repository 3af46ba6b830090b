/*
 * Fills one company with people, a candidate and a vacancy whose names overlap, then searches them
 * as users with different permissions. Each case compares names in the order of the response, so
 * ranking is tested along with matching and access.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { candidate } from "#common/records/candidate.ts";
import { department } from "#common/records/department.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { startTesting, type Testing } from "../testing.ts";

let vorkan: Testing;
beforeAll(async () => {
  vorkan = await startTesting();
  const { store } = vorkan;
  const departmentId = store.insert(department, { name: "R&D" });
  vorkan.person([], { firstName: "Остап", lastName: "Їжак" });
  vorkan.person([], { firstName: "Joanna", lastName: "Reed", departmentId });
  vorkan.person([], { firstName: "Anna", lastName: "Zych" });
  // This archived Anna is in none of the expected results.
  vorkan.person([], { firstName: "Anna", lastName: "Gone", status: "archived" });
  store.insert(candidate, { firstName: "Hanna", lastName: "Їжакевич" });
  store.insert(vacancy, { name: "Analyst for R&D", status: "open" });
});
afterAll(() => vorkan.close());

const keys = ["users.module.read", "candidates.information.main.read", "vacancies.module.read", "users.information.job.other.read"];

// People whose first or last name begins with the text come first.
it.each([
  ["їжак", keys, { users: ["Їжак"], candidates: ["Їжакевич"] }],
  ["r&d", keys, { vacancies: ["Analyst for R&D"], users: ["Reed"] }],
  ["anna", keys, { users: ["Zych", "Reed"], candidates: ["Їжакевич"] }],
  ["anna r", keys, { users: ["Reed"] }],
  ["anna", ["candidates.information.main.read"], { candidates: ["Їжакевич"] }],
  ["nobody", keys, {}],
  ["", keys, {}],
])("finds by %s with the permissions %j: %j", async (text, permissions, expected) => {
  // Without the encoding, the "&" of "r&d" would end the parameter and only "r" would be searched.
  const { data } = (await vorkan.person(permissions).get(`/search?search=${encodeURIComponent(text)}`)).body;
  const { vacancies, users, candidates } = data;
  // Following `result` keeps the ranking: "anna" gives Zych before Reed, as Joanna merely contains
  // the text.
  const lastNamesOf = (people: any, kind: string) => people?.result.map((id: string) => people.data[kind][id].lastName);
  // Kinds left out become undefined, which `toEqual` treats as absent. Spreading `data` first
  // makes an unexpected kind fail.
  expect({
    ...data,
    vacancies: vacancies?.data.map(({ name }: { name: string }) => name),
    users: lastNamesOf(users, "user"),
    candidates: lastNamesOf(candidates, "candidate"),
  }).toEqual(expected);
});
