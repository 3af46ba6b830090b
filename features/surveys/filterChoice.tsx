import { useTranslation } from "react-i18next";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { FilterProps } from "#kit/section/SectionFilters.tsx";

const texts = "surveys:components.filters";

/** A filter that is one of a few values. `names` is where these have their words: "surveys:constants.type". */
export const filterChoice = (values: readonly string[], names: string) =>
  function FilterChoice(props: FilterProps) {
    const { t } = useTranslation("surveys");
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
