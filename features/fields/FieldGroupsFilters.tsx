import { fieldEntities } from "#common/records/field.ts";
import { ChoiceFilter } from "#kit/section/SectionFilters.tsx";

export const filters = {
  empty: { entity: "" },
  fields: () => <ChoiceFilter of="fields" name="entity" options={fieldEntities} texts="constants.entity" isClearable />,
};
