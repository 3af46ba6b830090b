/*
 * Tests the two halves of the vacancy form without rendering it: the rules of vacancySchema, and
 * the way from a stored vacancy through rowsOf to the request body made by toBody. The rules run
 * as a table in which a row overrides parts of one valid vacancy and lists the fields that must
 * fail.
 */
import { safeParse } from "valibot";
import { describe, expect, test } from "vitest";
import { newAutomation } from "../automations/public.ts";
import { vacancySchema } from "./form/rules.ts";
import { rowsOf, stepOf, toBody } from "./form/values.ts";
import type { VacancyEntry } from "./store.ts";

/**
 * Has no issues by itself, so an issue in a row of the table comes from that row's overrides.
 */
const valid = { name: "Cook", status: "open", steps: [stepOf("a")], platformsVacancies: [] };
const published = (link: string) => ({ platformsVacancies: [{ platformId: "p", link }] });

// The columns are the name of the test, the overrides and the expected paths of the issues.
// Amounts are strings, as typed in the form: compared as text, "1000" would sort before "900",
// which the row with 900 and 1000 rules out.
test.each([
  ["a name and a step are enough", {}, []],
  ["steps are required", { steps: [] }, ["steps"]],
  [
    "a custom description must not be empty",
    { steps: [stepOf("a"), { ...stepOf("b"), customDescription: true }] },
    ["steps.1.description"],
  ],
  ["a salary needs a currency, even if it is 0", { cashSalaryMax: "0" }, ["cashCurrency"]],
  ["the minimum and maximum salary can be equal", { cashSalaryMin: "900", cashSalaryMax: "900", cashCurrency: "USD" }, []],
  ["amounts are compared as numbers", { cashSalaryMin: "900", cashSalaryMax: "1000", cashCurrency: "USD" }, []],
  [
    "the maximum salary must not be below the minimum",
    { cashSalaryMin: "1000", cashSalaryMax: "900", cashCurrency: "USD" },
    ["cashSalaryMax"],
  ],
  [
    "the maximum experience must not be below the minimum, even if the maximum is 0",
    { experienceFrom: "0.5", experienceTo: "0" },
    ["experienceTo"],
  ],
  ["a link needs no scheme", published("jobs.test/7"), []],
  ["a link needs a valid host", published("jobs"), ["platformsVacancies.0.link"]],
])("%s", (_, values, errors) => {
  // The spread is shallow, so an overridden "steps" replaces the whole array. Without issues the
  // property is undefined, hence the default.
  const { issues = [] } = safeParse(vacancySchema, { ...valid, ...values });
  // The keys "steps", 1 and "description" become "steps.1.description". The whole list is
  // compared, so an unexpected extra issue fails the test as well.
  expect(issues.map(({ path }) => path?.map(({ key }) => key).join("."))).toEqual(errors);
});

describe("the form values of a vacancy", () => {
  // The step with ordering 1 comes first on purpose of the order check below. The cast allows an
  // entry with just the fields that the conversion needs here.
  const stored = {
    vacancySteps: [
      { id: "2", stepId: "b", ordering: 1, description: "Cook for us", automations: [] },
      {
        id: "1",
        stepId: "a",
        ordering: 0,
        description: null,
        automations: [{ id: "automation", type: "archivation", archivation: { id: "rule", rule: "immediately" } }],
      },
    ],
    platformsVacancies: [{ id: "3", platformId: "p", link: "https://jobs.test" }],
  } as unknown as VacancyEntry;
  test("include the steps in order, with their own descriptions and automations", () => {
    const { steps } = rowsOf(stored, { isCopy: false });
    // The stored automation has no event, so the expected one is taken from the defaults of a new
    // automation.
    const { event } = newAutomation;
    // The nested rule is flattened: its id "rule" turns into archivationId, and the id of the
    // automation itself is not sent.
    const archivation = { type: "archivation", event, ordering: 0, rule: "immediately", archivationId: "rule" };
    expect(toBody({ steps })).toEqual({
      steps: [
        { id: "1", stepId: "a", ordering: 0, description: null, automations: [archivation] },
        { id: "2", stepId: "b", ordering: 1, description: "Cook for us", automations: [] },
      ],
    });
  });

  // toEqual treats an undefined property like a missing one, and JSON drops both.
  test("are sent without empty links", () =>
    expect(toBody({ platformsVacancies: [{ id: "3", platformId: "p", link: "" }] })).toEqual({
      platformsVacancies: [{ id: "3", platformId: "p" }],
    }));

  // Searching the serialized body covers rows at any depth. The quotation marks matter: "stepId"
  // and "archivationId" do not contain "id" in quotes and may stay.
  test("have no ids of rows if the vacancy is copied", () =>
    expect(JSON.stringify(toBody(rowsOf(stored, { isCopy: true })))).not.toContain('"id"'));
});
