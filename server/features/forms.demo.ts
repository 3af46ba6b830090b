/*
 * Stores each demo form as a survey and returns the new ids by form name. Skills and users are
 * requested first, because questions are linked to skills by name, and a form with a question to
 * verify gets hr, or else admin, as its responsible person.
 */
import type { Id } from "#common/api.ts";
import { defaultBlocks } from "#common/applicationBlocks.ts";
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
  demo.resultOf(fillSkills);
  const people = demo.resultOf(fillUsers);
  const skills = new Map(store.find(skill, "true").map(({ name, id }) => [name, id]));
  const entries = demoForms.map((form, index) => {
    const { name, type, description, isAnonymous, fields } = form;
    const isRated = fields.some(({ verify }) => verify);
    const change = readChange(store, survey, {
      name,
      type,
      description,
      isAnonymous,
      responsibleId: isRated ? (people.get("hr") ?? people.get("admin"))?.id : null,
      scale: scaleOf(form),
      applicationBlocks: type === "application" ? defaultBlocks() : [],
      fields: fields.map(({ skill: skillName, ...question }) => ({ ...question, skillId: skillName && skills.get(skillName as string) })),
    });
    const id = writeChange(store, survey, change);
    // Ages grow with the position: the first form was created 20 days ago and updated 1 day ago,
    // the third 42 and 11 days ago.
    store.update(survey, id, { createdAt: demo.ago(20 + index * 11), updatedAt: demo.ago(1 + index * 5) });
    return [name, id];
  });
  return Object.fromEntries(entries);
}
