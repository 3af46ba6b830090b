/*
 * Lets the list of field groups be filtered by `entity`; the select can be cleared, which removes
 * the restriction.
 */
import { fieldEntities } from "#common/records/field.ts";
import { formOptionFilter, type SectionFilter } from "#kit/section/SectionFilters.tsx";

const EntityField = formOptionFilter({ of: "fields", options: fieldEntities, texts: "constants.entity", isClearable: true });

export const filters: SectionFilter = { fields: [{ name: "entity", SingleField: EntityField }] };
