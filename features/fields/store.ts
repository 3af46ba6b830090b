import { fieldGroup, type Field, type FieldGroup, type FieldOption } from "#common/records/field.ts";
import type { Joined } from "#core/records/join.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

export type FieldWithOptions = Joined<Field, { options: FieldOption[] }>;
export type FieldGroupWithFields = Joined<FieldGroup, { fields: FieldWithOptions[] }>;

export const fields = declareDictionary<FieldGroupWithFields>({
  key: "fields",
  one: "Field",
  many: "Fields",
  record: fieldGroup,
  path: "/fields/groups",
  module: ["hr", "recruiting"],
  relations: { item: ["fields"] },
  joins: { fields: { kind: "field", joins: { options: "fieldOption" } } },
  isDragged: true,
  savedFor: "write",
  savedBesides: ["filters"],
  event: "fields:groups.update",
  fits: ({ entity }: FieldGroupWithFields, filters) => !filters.entity || filters.entity === entity,
});
