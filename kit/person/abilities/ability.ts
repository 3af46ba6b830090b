import type { recordPickers } from "../../select/recordPickers.tsx";

/** How well somebody can do something. */
export type AbilityLevel = { id: string; name: string; color?: string | null };

/** What people can do, each as well as they can: skills, languages. */
export type AbilityKind = {
  /** Whose texts these are: "skills". */
  feature: string;
  /** One and several, as the names of the texts have them: "addSkill", "noSkills". */
  one: string;
  many: string;
  /** The member of a person's row that says what: "skillId". The level is always its "rangeId". */
  property: string;
  pickers: Pick<ReturnType<typeof recordPickers<any>>, "SingleSelectField" | "SelectButton">;
  /** Finds the levels that there are, the first being what a new choice begins with. Redraws when those of `id` change. */
  useLevels: (id?: string) => (id?: string) => AbilityLevel[];
};
