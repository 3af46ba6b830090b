/*
 * Adds a card with custom fields to the pages of people, placed after the quiz results.
 */
import type { PersonCardExtension } from "#kit/person/peopleExtensions.ts";
import { FieldValuesViewBox } from "./FieldValuesViewBox.tsx";
import { groupFieldValues, hasFieldValues } from "./values.ts";

export const cards: PersonCardExtension[] = [
  {
    after: { users: "quizResults", candidates: "quizResults" },
    property: "fieldsValues",
    // Without any filled field this returns false, which React renders as nothing.
    render({ fieldsValues }) {
      const groups = groupFieldValues(fieldsValues);
      return hasFieldValues(groups) && <FieldValuesViewBox fieldGroups={groups} />;
    },
  },
];
