import { useTranslation } from "react-i18next";
import { InputSelectField } from "../form/InputSelectField.tsx";
import type { FilterProps } from "./SectionFilters.tsx";

/**
 * Creates a filter with a fixed set of values and its own label in `components.filters`. `names` is the translation key of the values' names:
 * "surveys:constants.type".
 */
export function optionFilter(values: readonly string[], names: string) {
  const [namespace = ""] = names.split(":");
  const texts = `${namespace}:components.filters`;
  return function OptionFilter(props: FilterProps) {
    const { t } = useTranslation(namespace);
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
