import { expect, test } from "vitest";
import type { AutomationEntry } from "#features/automations/public.ts";
import { automationParamsFor } from "./automationParams.ts";

const template = { id: "kind", text: "Hello" };
const messageAccount = { id: "jobs", email: "jobs@vorkan.test" };
const letter = { templateId: "kind", messageAccountId: "jobs" };
const entry = (type: string, more: object = {}) => ({ id: type, type, ...more }) as AutomationEntry;
const archiving = (rule: string) => entry("archivation", { archivation: { rule } });
const survey = { id: "about" };
const nina = { id: "nina", email: "nina@vorkan.test" };

test.each([
  ["a letter", entry("mail", { template, messageAccount }), nina, [{ enable: true, additional: letter }]],
  ["a letter to nobody", entry("mail", { template, messageAccount }), { id: "nina" }, [{ enable: false, additional: letter }]],
  [
    "a form with a letter",
    entry("form", { survey, template, messageAccount }),
    nina,
    [{ enable: true, additional: { surveyId: "about", mailSend: true, ...letter, text: "Hello \n \n {{form.link}}" } }],
  ],
  ["a form alone", entry("form", { survey }), nina, [{ enable: true, additional: { surveyId: "about", mailSend: false } }]],
  ["a test alone", entry("test", { quiz: survey }), nina, [{ enable: true, additional: { quizId: "about", mailSend: false } }]],
  ["archiving at once", archiving("immediately"), nina, [{ enable: true }]],
  ["archiving later", archiving("afterTime"), nina, []],
])("%s begins as it can be done", (_, automation, person, expected) => {
  expect(automationParamsFor({ id: "own", automations: [automation] }, person)).toMatchObject(expected);
});

test("a step of the vacancy does what it has itself, else what its step does", () => {
  const step = { id: "call", automations: [archiving("immediately")] };
  expect(automationParamsFor({ id: "own", automations: [entry("mail")], step }, nina)).toMatchObject([
    { id: "mail", targetType: "vacancy_steps", targetId: "own", entityId: "nina" },
  ]);
  expect(automationParamsFor({ id: "own", automations: [], step }, { email: "new@vorkan.test" })).toEqual([
    { id: "archivation", targetType: "steps", targetId: "call", entityId: "new-candidate", enable: true },
  ]);
  expect(automationParamsFor(undefined, nina)).toEqual([]);
});
