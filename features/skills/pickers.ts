import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { skills } from "./store.ts";

export const skillsPickers = sectionPickers(skills, { one: "skills" });
