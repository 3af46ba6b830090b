import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { skills } from "./store.ts";

export const skillsPickers = dictionaryPickers(skills, { one: "skills" });
