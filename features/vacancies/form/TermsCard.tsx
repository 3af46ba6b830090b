/*
 * Edits the range of required experience and the salary range with its currency. The fields are
 * bound to the form by name, and the component watches just the currency and both amounts. The
 * currency supplies the symbol in front of the amounts, and the amounts decide whether the
 * currency is marked as required. Whether a range is the right way round is checked by the schema
 * in rules.ts, not here.
 */
import InputAdornment from "@mui/material/InputAdornment";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { vacancyExperiences, type VacancyExperience } from "#common/records/vacancy.ts";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { CurrenciesSelectField } from "#kit/select/CurrenciesSelectField.tsx";
import { currencySymbol } from "#kit/select/currencies.ts";

/** Translation keys by years of experience. */
const experienceKeys: Record<VacancyExperience, string> = {
  "0": "noExp",
  "0.5": "6mon",
  "1": "1year",
  "1.5": "1_5year",
  "2": "2year",
  "3": "3year",
  "4": "4year",
  "5": "5year",
};

/** Edits the required experience, the salary and other terms of a vacancy. */
export function TermsCard() {
  const { t } = useTranslation("vacancies");
  // The order of the names determines the order of the values, so both lists have to change
  // together.
  const [currency, min, max] = useWatch({ name: ["cashCurrency", "cashSalaryMin", "cashSalaryMax"] });
  // Called as a plain function and not used as a component. A component defined in here would be a
  // new type on each render, so React would remount the input and it would lose focus. The options
  // carry the raw values, such as "1.5", and `experienceKeys` turns that into the key "1_5year"
  // for the label.
  const experienceField = (name: string, label: string) => (
    <InputSelectField
      name={name}
      label={t(`vacancies:components.form.dropdownLabel.${label}`)}
      isClearable
      markDirty
      needUnregister={false}
      options={vacancyExperiences.map((value) => ({ value, label: t(`vacancies:constants.experience.${experienceKeys[value]}`) }))}
    />
  );
  // Also a plain function, for the same reason. The symbol follows the watched currency, with an
  // empty string passed while none is chosen.
  const salaryField = (name: string, label: string) => (
    <InputNumberField
      name={name}
      label={t(`vacancies:components.form.inputLabel.${label}`)}
      markDirty
      InputProps={{
        // left-aligned, so that the number is next to the currency symbol
        inputProps: { min: 0, className: "text-left" },
        // the currency symbol replaces the minus and plus buttons
        startAdornment: <InputAdornment position="start">{currencySymbol(currency ?? "")}</InputAdornment>,
        endAdornment: undefined,
      }}
    />
  );
  return (
    <>
      <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-2">
        {experienceField("experienceFrom", "expFrom")}
        {experienceField("experienceTo", "expTo")}
      </div>
      <div className="grid items-start gap-x-4 gap-y-5 md:grid-cols-3">
        {salaryField("cashSalaryMin", "min")}
        {salaryField("cashSalaryMax", "max")}
        <CurrenciesSelectField name="cashCurrency" markDirty required={!!min || !!max} />
      </div>
    </>
  );
}
