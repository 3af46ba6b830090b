import { gender, type Gender } from "#common/records/gender.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export const genders = declareDictionary<Gender>({
  key: "genders",
  one: "Gender",
  many: "Genders",
  record: gender,
  waits: true,
  savedFor: "write",
});
