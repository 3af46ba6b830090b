/*
 * Lets a form choose a country by its code, while names are looked up for display through
 * `useCountryNames`.
 */
import { useTranslation } from "react-i18next";
import { countryCodes } from "#core/constants/countries.ts";
import { useCountryNames } from "#core/i18n/useCountryNames.ts";
import type { SelectFieldOptions } from "./fieldOptions.ts";
import { SelectModalField } from "./SelectModalField.tsx";

type CountrySelectFieldProps = SelectFieldOptions & { name?: string };

const texts = "core:components.countrySelectField";

export function CountrySelectField({ name = "country", ...props }: CountrySelectFieldProps) {
  const { t } = useTranslation("core");
  const { get } = useCountryNames();
  // Order matters here: callers can replace the placeholder and dialog title, which precede the
  // spread, but not the list or `getSelectedName`, which follow it. An undefined `label` still
  // gets the default.
  return (
    <SelectModalField
      placeholder={t(`${texts}.placeholder`)}
      dialogTitle={t(`${texts}.dialogTitle`)}
      {...props}
      label={props.label ?? t(`${texts}.label`)}
      fieldName={name}
      list={() => countryCodes.map((code) => ({ id: code, name: get(code) }))}
      getSelectedName={get}
    />
  );
}
