/*
 * Defines the two filters of the steps list: whether a step is a default one, and its type. The
 * first has its own component, while the second is generated from `stepTypes`.
 */
import { useTranslation } from "react-i18next";
import { stepTypes } from "#common/records/step.ts";
import { yesNoOptions } from "#core/constants/forms.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { formOptionFilter, type FilterProps, type SectionFilter } from "#kit/section/SectionFilters.tsx";

/**
 * The yes and no options store translation keys, so their labels are translated during rendering
 * and follow the current language.
 */
function IsDefaultFilter(props: FilterProps) {
  const { t } = useTranslation(["steps", "core"]);
  return (
    <InputSelectField
      {...props}
      isClearable
      label={t("steps:components.filters.dropdownLabel.default")}
      placeholder={t("steps:components.filters.dropdownPlaceholder.default")}
      options={yesNoOptions.map(({ value, labelKey }) => ({ value, label: t(labelKey) }))}
    />
  );
}

export const filters: SectionFilter = {
  fields: [
    { name: "isDefault", SingleField: IsDefaultFilter },
    { name: "type", SingleField: formOptionFilter({ of: "steps", options: stepTypes, texts: "constants.type", isClearable: true }) },
  ],
};
