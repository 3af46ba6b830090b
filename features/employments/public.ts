import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { employments } from "./store.ts";

export const { useList: useEmploymentsList } = employments.hooks;
export const { SingleSelectField: EmploymentsSingleSelectField, MultiSelectField: EmploymentsMultiSelectField } = dictionaryPickers(
  employments,
  { many: "employmentIds" },
);
