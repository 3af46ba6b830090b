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
  const [people, forms, tests] = [demo.of(fillUsers), demo.of(fillForms), demo.of(fillTests)];
  // a small company may lack some of these people
  const personOf = (handle: string) => (people.get(handle) ?? people.get("admin") ?? people.get("owner"))!.id;
  const made = Object.entries<DemoTemplate>(demoTemplates).map(([name, { steps, ...template }], place) => {
    const treads = steps.map(({ by = [], forms: asked, tests: taken, list, ...step }) => ({
      ...step,
      type: asked ? "form" : taken ? "test" : list ? "checklist" : "text",
      responsible: by.map((who) =>
        who.startsWith("@") ? { type: "particular", particular: { userId: personOf(who.slice(1)) } } : { type: who },
      ),
      surveys: asked?.map((form) => forms[form]),
      quizzes: taken?.map((test) => tests[test]),
      checklist: list && { name: list.name, options: list.options.map((text) => ({ text })) },
    }));
    const id = writeChange(store, process, readChange(store, process, readBody({ name, ...template, treads })));
    store.update(process, id, { createdAt: demo.ago(400 - place * 40), updatedAt: demo.ago(3 + place * 17) });
    return [name, id];
  });
  return Object.fromEntries(made) as Record<TemplateName, Id>;
}
