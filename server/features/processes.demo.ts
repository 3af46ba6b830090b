import type { Id } from "#common/api.ts";
import { process } from "#common/records/process.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillForms } from "./forms.demo.ts";
import { readBody } from "./processes/body.ts";
import { demoTemplates, type DemoTemplate } from "./processes/demoTemplates.ts";
import { fillTests } from "./quizzes.demo.ts";
import { fillUsers } from "./users.demo.ts";

type TemplateName = keyof typeof demoTemplates;

/** Returns the ids of the templates by name. */
export function fillProcesses(demo: Demo): Record<TemplateName, Id> {
  const { store } = demo;
  const [people, forms, tests] = [demo.resultOf(fillUsers), demo.resultOf(fillForms), demo.resultOf(fillTests)];
  // a small company may lack some of these people
  const personOf = (handle: string) => (people.get(handle) ?? people.get("admin") ?? people.get("owner"))!.id;
  const entries = Object.entries<DemoTemplate>(demoTemplates).map(([name, { steps, ...template }], index) => {
    const treads = steps.map(({ by = [], forms: formNames, tests: testNames, list, ...step }) => ({
      ...step,
      type: formNames ? "form" : testNames ? "test" : list ? "checklist" : "text",
      responsible: by.map((who) =>
        who.startsWith("@") ? { type: "particular", particular: { userId: personOf(who.slice(1)) } } : { type: who },
      ),
      surveys: formNames?.map((form) => forms[form]),
      quizzes: testNames?.map((test) => tests[test]),
      checklist: list && { name: list.name, options: list.options.map((text) => ({ text })) },
    }));
    const id = writeChange(store, process, readChange(store, process, readBody({ name, ...template, treads })));
    store.update(process, id, { createdAt: demo.ago(400 - index * 40), updatedAt: demo.ago(3 + index * 17) });
    return [name, id];
  });
  return Object.fromEntries(entries) as Record<TemplateName, Id>;
}
