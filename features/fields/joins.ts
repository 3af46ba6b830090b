import type { Joins } from "#core/records/join.ts";

/** Joins the entries of `fieldsValues`, which are not records themselves but refer to a field and its value. */
export const fieldValueJoins: Joins = {
  fieldsValues: {
    joins: {
      field: { kind: "field", joins: { group: "fieldGroup", options: "fieldOption" } },
      value: { kind: "fieldValue", joins: { valuesOptions: "fieldValueOption" } },
    },
  },
};
