import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { FieldValuesViewBox } from "./FieldValuesViewBox.tsx";
import { groupFieldValues, hasFieldValues } from "./values.ts";

export const cards: PersonCardPart[] = [
  {
    after: { users: "quizResults", candidates: "quizResults" },
    reads: "fieldsValues",
    draw({ fieldsValues }) {
      const groups = groupFieldValues(fieldsValues);
      return hasFieldValues(groups) && <FieldValuesViewBox fieldGroups={groups} />;
    },
  },
];
