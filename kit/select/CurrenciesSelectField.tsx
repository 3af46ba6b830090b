import { useTranslation } from "react-i18next";
import { isCurrency, listCurrencies } from "./currencies.ts";
import type { SelectFieldOptions, SelectModalFieldProps } from "./fieldOptions.ts";
import { SelectModalField } from "./SelectModalField.tsx";

type CurrenciesSelectFieldProps = SelectFieldOptions & Pick<SelectModalFieldProps, "multi" | "getChipsInfo"> & { name?: string };

const texts = "core:components.currenciesSelectField";

export function CurrenciesSelectField({ name = "currencies", ...props }: CurrenciesSelectFieldProps) {
  const { t, i18n } = useTranslation("core");
  return (
    <SelectModalField
      dialogTitle={t(`${texts}.dialogTitle`)}
      {...props}
      fieldName={name}
      label={props.label ?? t(`${texts}.label`)}
      placeholder={props.placeholder ?? t(`${texts}.placeholder`)}
      list={() => listCurrencies(i18n.language).map(({ code, name: words }) => ({ id: code, name: `${code} - ${words}` }))}
      getSelectedName={(code) => (isCurrency(code) ? code : "Unknown")}
    />
  );
}
