/*
 * Builds select fields for filter panels: the outer call fixes the values and keys, and the
 * returned component translates them when it renders.
 */
import { useTranslation } from "react-i18next";
import { InputSelectField } from "../form/InputSelectField.tsx";
import type { FilterProps } from "./SectionFilters.tsx";

/** Creates a filter with a fixed set of values. `names` is their translation key: "surveys:constants.type". */
export function filterChoice(values: readonly string[], names: string) {
  // "surveys:constants.type" gives "surveys", so a filter named "type" takes its label from
  // "surveys:components.filters.dropdownLabel.type".
  const [words = ""] = names.split(":");
  const texts = `${words}:components.filters`;
  // Each call creates a new component type; calling it during a render would remount the field.
  return function FilterChoice(props: FilterProps) {
    const { t } = useTranslation(words);
    return (
      <InputSelectField
        {...props}
        isClearable
        label={t(`${texts}.dropdownLabel.${props.name}`)}
        placeholder={t(`${texts}.dropdownPlaceholder.${props.name}`)}
        options={values.map((value) => ({ value, label: t(`${names}.${value}`) }))}
      />
    );
  };
}
