import type { Joins } from "#core/records/join.ts";

/** The entries are not records themselves, but refer to records. */
export const fieldValueJoins: Joins = {
  fieldsValues: {
    joins: {
      field: { kind: "field", joins: { group: "fieldGroup", options: "fieldOption" } },
      value: { kind: "fieldValue", joins: { valuesOptions: "fieldValueOption" } },
    },
  },
};
