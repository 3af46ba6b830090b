import type { Id } from "#common/api.ts";
import { startBlocks } from "#common/applicationBlocks.ts";
import { skill } from "#common/records/skill.ts";
import { survey } from "#common/records/survey.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillSkills } from "./skills.demo.ts";
import { demoForms, scaleOf } from "./surveys/demo/forms.ts";
import { fillUsers } from "./users.demo.ts";

/** Returns the ids of the forms by name. */
export function fillForms(demo: Demo): Record<string, Id> {
  const { store } = demo;
  demo.of(fillSkills);
  const people = demo.of(fillUsers);
  const skills = new Map(store.find(skill, "true").map(({ name, id }) => [name, id]));
  const made = demoForms.map((form, place) => {
    const { name, type, description, isAnonymous, isBlocked, fields } = form;
    const isRated = fields.some(({ verify }) => verify);
    const change = readChange(store, survey, {
      name,
      type,
      description,
      isAnonymous,
      status: isBlocked ? "disable" : "enable",
      responsibleId: isRated ? (people.get("hr") ?? people.get("admin"))?.id : null,
      scale: scaleOf(form),
      applicationBlocks: type === "application" ? startBlocks() : [],
      fields: fields.map(({ skill: named, ...question }) => ({ ...question, skillId: named && skills.get(named as string) })),
    });
    const id = writeChange(store, survey, change);
    store.update(survey, id, { createdAt: demo.ago(20 + place * 11), updatedAt: demo.ago(1 + place * 5) });
    return [name, id];
  });
  return Object.fromEntries(made);
}
