import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { skills } from "./store.ts";

// `one` is the default form field of the picker for a single skill.
export const skillsPickers = sectionPickers(skills, { one: "skills" });
