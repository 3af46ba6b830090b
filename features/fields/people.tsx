import type { PersonCardPart } from "#kit/person/peopleParts.ts";
import { FieldValuesViewBox } from "./FieldValuesViewBox.tsx";
import { groupFieldValues, hasFieldValues } from "./values.ts";

export const cards: PersonCardPart[] = [
  {
    of: { users: 24, candidates: 19 },
    reads: "fieldsValues",
    draw({ fieldsValues }) {
      const groups = groupFieldValues(fieldsValues);
      return hasFieldValues(groups) && <FieldValuesViewBox fieldGroups={groups} />;
    },
  },
];
