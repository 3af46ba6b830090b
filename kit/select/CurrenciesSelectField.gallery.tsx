/*
 * Shows the currency fields in one form, whose values link the examples: `Salary` follows the
 * chosen currency, and `Prices` converts between records and codes.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { CurrenciesMultiSelectField, CurrenciesSelectField } from "./CurrenciesSelectField.tsx";
import { currencySymbol } from "./currencies.ts";

function Salary() {
  // Watching the value renders the symbol again whenever another currency is chosen.
  const code: string = useWatch({ name: "currency" });
  return <InputTextField name="salary" label="Salary" InputProps={{ startAdornment: <span>{currencySymbol(code)}</span> }} />;
}

/** The form contains records, while the field uses their ids. */
function Prices() {
  const { setValue } = useFormContext();
  const toPrices = (codes: string[]) => codes.map((code) => ({ code }));
  // `customGetMultiSelected` and `toPrices` must remain inverse: the stored `[{ code: "EUR" }]`
  // reaches the field as `["EUR"]`, and a change to `["EUR", "USD"]` is stored as `[{ code: "EUR"
  // }, { code: "USD" }]`.
  return (
    <CurrenciesMultiSelectField
      name="prices"
      label="Prices in"
      customGetMultiSelected={(prices: { code: string }[]) => prices.map(({ code }) => code)}
      preventDefaultOnChange
      preventDefaultOnDelete
      preventDefaultOnClear
      onChange={(codes: string[]) => setValue("prices", toPrices(codes))}
      onClear={() => setValue("prices", [])}
    />
  );
}

const Currencies = () => (
  <GalleryForm defaultValues={{ currency: "UAH", old: "DEM", salary: "40000", prices: [{ code: "EUR" }] }}>
    <CurrenciesSelectField name="currency" markDirty />
    <Salary />
    <CurrenciesSelectField name="old" label="No longer in use" />
    <Prices />
  </GalleryForm>
);

export default gallery("Currency", { Currencies });
