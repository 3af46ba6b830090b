import { employment, type Employment } from "#common/records/employment.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const employments = declareDictionary<Employment>({
  key: "employments",
  one: "Employment",
  many: "Employments",
  record: employment,
  waits: true,
  savedFor: "write",
  sorting: ["name", "updated_at", "created_at"],
});
