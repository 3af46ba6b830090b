/*
 * Declares the filters of the office list, by country and by city; the list page imports them
 * dynamically.
 */
import { useTranslation } from "react-i18next";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import type { FilterProps, SectionFilter } from "#kit/section/SectionFilters.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";

function CityField(props: FilterProps) {
  const { t } = useTranslation("locations");
  // The name is the middle of the key: "placeholder" gives components.filters.placeholder.city, so
  // the texts are grouped by purpose first, then by field.
  const text = (name: string) => t(`locations:components.filters.${name}.city`);
  return <InputTextField {...props} label={text("inputLabel")} placeholder={text("placeholder")} />;
}

export const filters: SectionFilter = {
  fields: [
    { name: "country", SingleField: CountrySelectField },
    { name: "city", SingleField: CityField },
  ],
};
