/*
 * Lays out the country, city, postal code and street address of an employee in a grid, without
 * checking access itself, so whoever renders it decides whether it appears.
 */
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { CountrySelectField } from "#kit/select/CountrySelectField.tsx";
import { useFormField } from "./useFormField.ts";

export function AddressCard() {
  const field = useFormField();
  return (
    <div className="grid gap-x-4 gap-y-5 md:grid-cols-3">
      <CountrySelectField {...field("country")} />
      <InputTextField {...field("city")} autoCompleteOff />
      <InputTextField {...field("postalCode")} />
      <InputTextField {...field("address")} className="md:col-span-full" />
    </div>
  );
}
