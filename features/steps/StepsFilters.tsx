import { useTranslation } from "react-i18next";
import { stepTypes } from "#common/records/step.ts";
import { yesNoOptions } from "#core/constants/forms.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { ChoiceFilter } from "#kit/section/SectionFilters.tsx";

function DefaultFilter() {
  const { t } = useTranslation(["steps", "core"]);
  return (
    <InputSelectField
      variant="standard"
      name="isDefault"
      isClearable
      label={t("steps:components.filters.dropdownLabel.default")}
      placeholder={t("steps:components.filters.dropdownPlaceholder.default")}
      options={yesNoOptions.map(({ value, labelKey }) => ({ value, label: t(labelKey) }))}
    />
  );
}

export const filters = {
  empty: { isDefault: "", type: "" },
  fields: () => (
    <>
      <DefaultFilter />
      <ChoiceFilter of="steps" name="type" options={stepTypes} texts="constants.type" isClearable />
    </>
  ),
};
