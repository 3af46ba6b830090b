import { dictionaryPickers } from "#kit/dictionary/dictionaryPickers.ts";
import { departments } from "./store.ts";

export const { useList: useDepartmentsList } = departments.hooks;
export const { SingleSelectField: DepartmentsSingleSelectField, MultiSelectField: DepartmentsMultiSelectField } =
  dictionaryPickers(departments);
