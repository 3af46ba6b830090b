/*
 * Checks the default decisions that `automationParamsFor` makes when a candidate enters a step.
 * The table covers what is switched on and preselected for each type of automation, and the second
 * test covers which record the decisions refer to. Small builders create incomplete entries that
 * hold only the properties a case needs.
 */
import { expect, test } from "vitest";
import type { AutomationEntry } from "#features/automations/public.ts";
import { automationParamsFor } from "./automationParams.ts";

const template = { id: "kind", text: "Hello" };
const messageAccount = { id: "jobs", email: "jobs@vorkan.test" };
const email = { templateId: "kind", messageAccountId: "jobs" };
/**
 * The id equals the type, which is why the second test expects ids such as "mail" and
 * "archivation". The cast allows entries without the remaining properties.
 */
const entry = (type: string, overrides: object = {}) => ({ id: type, type, ...overrides }) as AutomationEntry;
const archiving = (rule: string) => entry("archivation", { archivation: { rule } });
const survey = { id: "about" };
const nina = { id: "nina", email: "nina@vorkan.test" };

// `toEqual` ignores undefined properties, so the case with the deleted mailbox may leave out
// `messageAccountId`. Where the template has no text, `text` is absent rather than empty.
test.each([
  ["an email", entry("mail", { template, messageAccount }), nina, [{ enable: true, additional: email }]],
  ["an email without a recipient", entry("mail", { template, messageAccount }), { id: "nina" }, [{ enable: false, additional: email }]],
  ["an email whose mailbox was deleted", entry("mail", { template }), nina, [{ enable: false, additional: { templateId: "kind" } }]],
  [
    "a form with an email",
    entry("form", { survey, template, messageAccount }),
    nina,
    [{ enable: true, additional: { surveyId: "about", mailSend: true, ...email, text: "Hello \n \n {{form.link}}" } }],
  ],
  [
    "a form with an email whose template the user may not read",
    entry("form", { survey, template: { id: "kind" }, messageAccount }),
    nina,
    [{ enable: true, additional: { surveyId: "about", mailSend: true, ...email } }],
  ],
  ["a form alone", entry("form", { survey }), nina, [{ enable: true, additional: { surveyId: "about", mailSend: false } }]],
  ["a test alone", entry("test", { quiz: { id: "logic" } }), nina, [{ enable: true, additional: { quizId: "logic", mailSend: false } }]],
  ["archiving immediately", archiving("immediately"), nina, [{ enable: true }]],
  // needs no decision
  ["archiving later", archiving("afterTime"), nina, []],
])("the default decision for %s", (_, automation, person, expected) => {
  const decisions = automationParamsFor({ id: "own", automations: [automation] }, person);
  // Compares only the decision and its content; ids and targets are left to the next test.
  expect(decisions.map(({ enable, additional }) => ({ enable, ...(additional && { additional }) }))).toEqual(expected);
});

test("the decisions are about the automations that the vacancy defines for a step, or else about the step's default ones", () => {
  const step = { id: "call", automations: [archiving("immediately")] };
  // The vacancy's own list is not empty, so the step's archiving is ignored and the target is the
  // vacancy step "own".
  expect(automationParamsFor({ id: "own", automations: [entry("mail")], step }, nina)).toMatchObject([
    { id: "mail", targetType: "vacancy_steps", targetId: "own", entityId: "nina" },
  ]);
  // With an empty list the step's automations apply and the target changes to the step "call". A
  // candidate without an id gets the placeholder "new-candidate".
  expect(automationParamsFor({ id: "own", automations: [], step }, { email: "new@vorkan.test" })).toEqual([
    { id: "archivation", targetType: "steps", targetId: "call", entityId: "new-candidate", enable: true },
  ]);
  expect(automationParamsFor(undefined, nina)).toEqual([]);
});
