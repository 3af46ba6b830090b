/*
 * Stores the demo company's hiring steps together with their automations, and returns their ids by
 * name. Forms and tests have to exist first, since steps refer to them by name and the names are
 * replaced with ids here. Each step then goes through `readChange` and `writeChange` instead of a
 * plain insert, with its automations as part of the same change.
 */
import { step, type Step } from "#common/records/step.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillForms } from "./forms.demo.ts";
import { fillTests } from "./quizzes.demo.ts";

type Rule = { rule: string; frequency?: string; days?: number; months?: number };
/**
 * `archiving`, `formName` and `testName` are no fields of a step. `fillSteps` takes them out and
 * turns each one that is present into an automation.
 */
type DemoStep = Partial<Pick<Step, "color" | "type" | "note" | "default">> & { archiving?: Rule; formName?: string; testName?: string };

/** The demo company's hiring steps, from the top. */
const demoSteps = {
  "New application": { color: "gray", default: true },
  "CV review": { color: "sky", default: true, note: "Answer within **two working days**, also when the answer is no." },
  "Call with a recruiter": {
    color: "blue",
    default: true,
    note: "Twenty minutes:\n\n- why do they look for something new?\n- what do they expect to earn?\n- when could they begin?",
    archiving: { rule: "afterTime", days: 30 },
  },
  "Test task": {
    color: "indigo",
    archiving: { rule: "afterTime", days: 14 },
    formName: "Тестове завдання: як воно вам?",
    note: "Three hours at most. We pay for longer ones.",
  },
  "Технічна співбесіда": {
    color: "purple",
    testName: "Backend, before the interview",
    note: "Двоє інженерів, одна година. Питання лежать у спільній папці.",
  },
  "Interview with the team": { color: "fuchsia", default: true },
  References: { color: "amber", note: "Only with the candidate's consent." },
  Offer: { color: "orange", default: true },
  "Talent pool": {
    color: "teal",
    note: "Good people for whom there is no place yet.",
    archiving: { rule: "inDate", frequency: "years", days: 31, months: 12 },
  },
  Hired: { type: "successful", color: "lime", default: true, archiving: { rule: "inDate", frequency: "months", days: 1 } },
  Rejected: { type: "rejected", color: "red", default: true, archiving: { rule: "immediately" } },
  "Declined by the candidate": { type: "withdrawn", color: "rose", default: true, archiving: { rule: "immediately" } },
} satisfies Record<string, DemoStep>;
/**
 * `satisfies` checks the steps but keeps their literal names, so this is a union of them, and a
 * misspelt step name elsewhere fails to compile.
 */
export type StepName = keyof typeof demoSteps;

/** Returns the ids of the steps by name. */
export function fillSteps(demo: Demo): Record<StepName, string> {
  const { store } = demo;
  const [forms, tests] = [demo.resultOf(fillForms), demo.resultOf(fillTests)];
  // The type argument widens the entries to `DemoStep`. Without it, the optional fields could not
  // be destructured from steps that lack them.
  const entries = Object.entries<DemoStep>(demoSteps).map(([name, { archiving, formName, testName, ...values }], index, all) => {
    // At most one automation of each type is added, as the API rejects two of the same type. The
    // names must match those of the demo forms and tests exactly, or the id is undefined.
    const automations = [
      ...(formName ? [{ type: "form", surveyId: forms[formName] }] : []),
      ...(testName ? [{ type: "test", quizId: tests[testName] }] : []),
      ...(archiving ? [{ type: "archivation", archivation: archiving }] : []),
    ];
    // the dictionary lists steps by descending `ordering`
    const ordering = all.length - index;
    // With 12 steps, "New application" gets 12 and "Declined by the candidate" gets 1.
    const change = readChange(store, step, { name, ...values, ordering, automations });
    return [name, writeChange(store, step, change)];
  });
  return Object.fromEntries(entries);
}
