/*
 * Lays out a person's address inputs in a grid, with the props of each derived from the feature
 * and the property's name.
 */
import { InputTextField } from "../../form/InputTextField.tsx";
import { CountrySelectField } from "../../select/CountrySelectField.tsx";
import { useFormField } from "./useFormField.ts";

/** Address fields of a person. */
export function AddressFields({ feature }: { feature: string }) {
  // The derived props are spread first, so props written after them take precedence.
  const field = useFormField(feature);
  return (
    <div className="grid gap-x-4 gap-y-5 md:grid-cols-3">
      <CountrySelectField {...field("country")} />
      <InputTextField {...field("city")} autoCompleteOff />
      <InputTextField {...field("postalCode")} />
      <InputTextField {...field("address")} className="md:col-span-full" />
    </div>
  );
}
