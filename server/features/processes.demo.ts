/*
 * Fills the demo company with a process per template. People, forms and tests come from the
 * results of the other fill functions, and templates refer to them by name. Each template is
 * turned into a request body, goes through `readBody`, `readChange` and `writeChange`, and then
 * gets its dates.
 */
import type { Id } from "#common/api.ts";
import { process, type ProcessTread } from "#common/records/process.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillForms } from "./forms.demo.ts";
import { readBody } from "./processes/body.ts";
import { demoTemplates, type DemoTemplate } from "./processes/demoTemplates.ts";
import { fillTests } from "./quizzes.demo.ts";
import { fillUsers } from "./users.demo.ts";

type TemplateName = keyof typeof demoTemplates;

function stepTypeOf({ forms, tests, list }: DemoTemplate["steps"][number]): ProcessTread["type"] {
  // The order matters if a template sets several: forms win over tests, and tests over a list. An
  // empty array counts as set too.
  if (forms) return "form";
  if (tests) return "test";
  return list ? "checklist" : "text";
}

/** Returns the ids of the templates by name. */
export function fillProcesses(demo: Demo): Record<TemplateName, Id> {
  const { store } = demo;
  const [people, forms, tests] = [demo.resultOf(fillUsers), demo.resultOf(fillForms), demo.resultOf(fillTests)];
  // a small company may lack some of these people
  const personOf = (handle: string) => (people.get(handle) ?? people.get("admin") ?? people.get("owner"))!.id;
  const entries = Object.entries<DemoTemplate>(demoTemplates).map(([name, { steps, ...template }], index) => {
    const treads = steps.map((step) => ({
      name: step.name,
      description: step.description,
      selfApproved: step.selfApproved,
      type: stepTypeOf(step),
      // "@hr" is a person, and "supervisor" a role in the employee's department
      responsible: (step.by ?? []).map((who) =>
        who.startsWith("@") ? { type: "particular", particular: { userId: personOf(who.slice(1)) } } : { type: who },
      ),
      surveys: step.forms?.map((form) => forms[form]),
      quizzes: step.tests?.map((test) => tests[test]),
      checklist: step.list && { name: step.list.name, options: step.list.options.map((text) => ({ text })) },
    }));
    const id = writeChange(store, process, readChange(store, process, readBody({ name, ...template, treads })));
    // Spreads the dates by position: index 0 gets 400 and 3, index 1 gets 360 and 20. Creation
    // stays before the update up to index 6, with 160 and 105.
    store.update(process, id, { createdAt: demo.ago(400 - index * 40), updatedAt: demo.ago(3 + index * 17) });
    return [name, id];
  });
  // `Object.fromEntries` loses the literal names, so the cast restores them.
  return Object.fromEntries(entries) as Record<TemplateName, Id>;
}
