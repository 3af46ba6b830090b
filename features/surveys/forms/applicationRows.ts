/*
 * Decides which fields of an application block share a row. Hidden fields are removed first, then
 * the type of the block selects a rule, and types without a rule get pairs in the given order.
 */
import type { SurveyApplicationBlock, SurveyApplicationBlockField } from "#common/records/survey.ts";

type Field = Pick<SurveyApplicationBlockField, "name" | "visible">;

const nameFields = ["firstName", "lastName", "middleName"];
const educationFields = ["university", "specialty", "degree", "studyPeriod"];

const isIn = (list: string[]) => (field: Field) => list.includes(field.name ?? "");
/**
 * Indexes 0 and 1 belong to group 0, 2 and 3 to group 1, and integer keys are listed in ascending
 * order. Five fields thus become rows of 2, 2 and 1.
 */
const pairs = <F>(fields: F[]) => Object.values(Object.groupBy(fields, (_, index) => Math.floor(index / 2))) as F[][];

/** Arranges the visible fields of a block in rows, as applicants will see them. */
export function applicationRows<F extends Field>(type: SurveyApplicationBlock["type"], all: readonly F[]): F[][] {
  const fields = all.filter(({ visible }) => visible);
  const without = (list: string[]) => fields.filter((field) => !isIn(list)(field));
  const arrange = {
    main_info() {
      const others = without(nameFields);
      const otherRows = others.length < 4 ? [others] : [others.slice(0, 2), others.slice(2)];
      return [fields.filter(isIn(nameFields)), ...otherRows];
    },
    address: () => [without(["address"]), fields.filter(isIn(["address"]))],
    // `indexOf` returns -1 for a name that is not in the list, so such fields come first.
    education: () =>
      pairs(fields.toSorted((one, other) => educationFields.indexOf(one.name ?? "") - educationFields.indexOf(other.name ?? ""))),
    // sorted by name: company, position, workPeriod
    work_experience: () => pairs(fields.toSorted((one, other) => (one.name ?? "").localeCompare(other.name ?? ""))),
    salary_expectations: () => [fields.slice(0, 1)],
    files: () => [],
  };
  const rows = type in arrange ? arrange[type as keyof typeof arrange]() : pairs(fields);
  // Rules can produce empty rows, for example an address block without the field `address`. They
  // are removed because the view reads the first field of each row.
  return rows.filter(({ length }) => length > 0);
}
