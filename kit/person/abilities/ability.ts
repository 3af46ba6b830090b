import type { recordPickers } from "../../select/recordPickers.tsx";

/** Level of a skill or language. */
export type AbilityLevel = { id: string; name: string; color?: string | null };

/** Kind of ability: skills or languages. */
export type AbilityKind = {
  /** Namespace of the texts: "skills". */
  feature: string;
  /** Singular and plural in translation keys: "addSkill", "noSkills". */
  one: string;
  many: string;
  /** Property of a row that refers to the entry: "skillId". The level is always in "rangeId". */
  property: string;
  pickers: Pick<ReturnType<typeof recordPickers<any>>, "SingleSelectField" | "SelectButton">;
  /**
   * Returns a function for the levels of any skill or language, whose first level is the default. Re-renders when the levels of the
   * selected one, `currentId`, change.
   */
  useLevels: (currentId?: string) => (id?: string) => AbilityLevel[];
};
