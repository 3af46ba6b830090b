/*
 * Offers fields for one or several currencies, which share their texts and list through
 * `useCurrencies`. Both use the currency code as the id.
 */
import { useTranslation } from "react-i18next";
import { isCurrency, listCurrencies } from "./currencies.ts";
import type { MultiSelectFieldOptions, SelectFieldOptions } from "./fieldOptions.ts";
import { MultiSelectModalField } from "./MultiSelectModalField.tsx";
import { SelectModalField } from "./SelectModalField.tsx";

const texts = "core:components.currenciesSelectField";

/** Common options of the fields for one or several currencies. */
function useCurrencies({ label, placeholder }: Pick<SelectFieldOptions, "label" | "placeholder">) {
  const { t, i18n } = useTranslation("core");
  return {
    dialogTitle: t(`${texts}.dialogTitle`),
    label: label ?? t(`${texts}.label`),
    placeholder: placeholder ?? t(`${texts}.placeholder`),
    // Names are listed for the current interface language, with the code in front.
    list: () => listCurrencies(i18n.language).map(({ code, name }) => ({ id: code, name: `${code} - ${name}` })),
  };
}

/**
 * The shared options are spread after `props`, so `useCurrencies` has to take over the caller's
 * label and placeholder itself. A code that `isCurrency` rejects is displayed as "Unknown".
 */
export const CurrenciesSelectField = ({ name = "currencies", ...props }: SelectFieldOptions & { name?: string }) => (
  <SelectModalField
    {...props}
    {...useCurrencies(props)}
    fieldName={name}
    getSelectedName={(code) => (isCurrency(code) ? code : "Unknown")}
  />
);

/**
 * Unlike the single field, chips show each code as it is, without checking it.
 */
export const CurrenciesMultiSelectField = ({ name = "currencies", ...props }: MultiSelectFieldOptions & { name?: string }) => (
  <MultiSelectModalField
    {...props}
    {...useCurrencies(props)}
    fieldName={name}
    getChipsInfo={(codes) => codes.map((code) => ({ id: code, name: code }))}
  />
);
