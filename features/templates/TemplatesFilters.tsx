import { ChoiceFilter } from "#kit/section/SectionFilters.tsx";

export const filters = {
  empty: { status: "" },
  fields: () => (
    <ChoiceFilter of="templates" name="status" options={["archived", "active", "all"]} texts="components.form.selectLabel.status" />
  ),
};
