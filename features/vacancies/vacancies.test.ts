import { safeParse } from "valibot";
import { expect, test } from "vitest";
import { vacancySchema } from "./form/rules.ts";
import { rowsOf, stepOf, toBody } from "./form/values.ts";
import type { VacancyEntry } from "./store.ts";

const right = { name: "Cook", status: "open", steps: [stepOf("a")], platformsVacancies: [] };
const published = (link: string) => ({ platformsVacancies: [{ platformId: "p", link }] });

test.each([
  ["a name and a step are enough", {}, []],
  ["without steps nobody can be hired", { steps: [] }, ["steps"]],
  ["a description of its own is a text", { steps: [stepOf("a"), { ...stepOf("b"), customDescription: true }] }, ["steps.1.description"]],
  ["pay needs a currency", { cashSalaryMax: "0" }, ["cashCurrency"]],
  ["both ends of the pay may be equal", { cashSalaryMin: "900", cashSalaryMax: "900", cashCurrency: "USD" }, []],
  ["amounts are compared as numbers", { cashSalaryMin: "900", cashSalaryMax: "1000", cashCurrency: "USD" }, []],
  ["pay goes up", { cashSalaryMin: "1000", cashSalaryMax: "900", cashCurrency: "USD" }, ["cashSalaryMax"]],
  ["no experience is an answer", { experienceFrom: "0.5", experienceTo: "0" }, ["experienceTo"]],
  ["a link needs no scheme", published("jobs.test/7"), []],
  ["a link leads somewhere", published("jobs"), ["platformsVacancies.0.link"]],
])("%s", (_, values, faults) => {
  const { issues = [] } = safeParse(vacancySchema, { ...right, ...values });
  expect(issues.map(({ path }) => path?.map(({ key }) => key).join("."))).toEqual(faults);
});

test("what is the vacancy's own is stored, a copy gets rows of its own, and emptied links are sent", () => {
  const stored = {
    vacancySteps: [
      { id: "2", stepId: "b", ordering: 1, description: "Cook for us", automations: [] },
      {
        id: "1",
        stepId: "a",
        ordering: 0,
        description: null,
        automations: [{ type: "archivation", archivation: { rule: "immediately" } }],
      },
    ],
    platformsVacancies: [{ id: "3", platformId: "p", link: "https://jobs.test" }],
  } as unknown as VacancyEntry;
  const { steps, platformsVacancies } = rowsOf(stored, false);
  const emptied = platformsVacancies.map((row) => ({ ...row, link: "" }));
  expect(toBody({ steps, platformsVacancies: emptied })).toMatchObject({
    steps: [
      { id: "1", stepId: "a", description: null, automations: [{ type: "archivation", rule: "immediately" }] },
      { id: "2", stepId: "b", description: "Cook for us", automations: [] },
    ],
    platformsVacancies: [{ id: "3", link: null }],
  });
  expect(JSON.stringify(toBody(rowsOf(stored, true)))).not.toContain('"id"');
});
