/*
 * Checks the conversion of responses on small hand-written records. `adaptRecords` returns nothing
 * and changes its argument, so each test builds its own records and then inspects the same object.
 */
import { expect, test } from "vitest";
import { adaptRecords } from "./adaptRecords.ts";

// By `ordering`, "first" (0) precedes "second" (1), while options descend from "high" (2) to "low"
// (1). The id "missing" has no row to compare, so that whole list keeps the order in which it was
// sent.
test("rows that belong to a record are in their declared order, which can be descending, unless some of them are missing", () => {
  const records = {
    survey: { form: { id: "form", fields: ["second", "first"] }, other: { id: "other", fields: ["second", "missing", "first"] } },
    surveysField: { first: { id: "first", ordering: 0, options: ["low", "high"] }, second: { id: "second", ordering: 1 } },
    surveysOption: { low: { id: "low", ordering: 1 }, high: { id: "high", ordering: 2 } },
  };
  adaptRecords(records as never);
  expect(records.survey.form.fields).toEqual(["first", "second"]);
  expect(records.survey.other.fields).toEqual(["second", "missing", "first"]);
  expect(records.surveysField.first.options).toEqual(["high", "low"]);
});

// `type` is filled from `policyType` before the link ids are added, which is why `typeId` is
// expected too.
test("the type of a leave policy has one name", () => {
  const records = { leavePolicy: { office: { id: "office", policyType: "vacation" } } };
  adaptRecords(records as never);
  expect(records.leavePolicy.office).toMatchObject({ type: "vacation", typeId: "vacation" });
});

// The id "1" is replaced by its row, whereas Oleh's entry is already a row and must pass through
// unchanged.
test("languages of people are in their record, also if the server sends them separately", () => {
  const english = { id: "1", language_id: "en", language_range_id: "4", ordering: 0 };
  const records = {
    profile: { olha: { id: "olha", languages: ["1"] } },
    candidate: { nina: { id: "nina", languages: ["1"] }, oleh: { id: "oleh", languages: [english] } },
    language: { 1: english },
  };
  adaptRecords(records as never);
  expect(records.profile.olha.languages).toEqual([english]);
  expect(records.candidate.nina.languages).toEqual([english]);
  expect(records.candidate.oleh.languages).toEqual([english]);
});

// Only rows with a `skill` property move. "own" is listed in the profile and goes to `usersSkill`;
// the other goes to `candidatesSkill`. A nested skill is reduced to its id, and a null range stays
// null.
test("skills of the own profile are separate from those of candidates and of the company", () => {
  const skill = { id: "react", name: "React" };
  const records = {
    profile: { olha: { id: "olha", skills: ["own"] } },
    skill: { react: skill, own: { id: "own", skill, range: null }, "nina's": { id: "nina's", skill: "react", range: "basic" } },
  };
  adaptRecords(records as never);
  expect(records).toMatchObject({
    usersSkill: { own: { skill: "react", skillId: "react", range: null } },
    candidatesSkill: { "nina's": { skill: "react", range: "basic" } },
  });
  // An exact comparison, since the moved rows must also disappear from `skill`.
  expect(records.skill).toEqual({ react: skill });
});

// The id "missing" has no hiring row and must be skipped without an error.
test("hirings and their steps are linked to the candidate", () => {
  const records = {
    candidate: { nina: { id: "nina", linkedVacancies: ["baker", "missing"] } },
    candidatesVacancy: { baker: { id: "baker", linkedSteps: ["call"] } },
    candidatesStep: { call: { id: "call" } },
  };
  adaptRecords(records as never);
  expect(records.candidatesVacancy.baker).toMatchObject({ candidateId: "nina" });
  expect(records.candidatesStep.call).toMatchObject({ candidateVacancyId: "baker" });
});
